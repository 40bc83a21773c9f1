using core;
using engine;
using model.requests;

namespace server;

/// <summary>The texts of the game in other languages.</summary>
public sealed class LocaleRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 2;
    protected override RequestModuleType ModuleType => RequestModuleType.Locale;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Events}/quillmere/locale/api/v{SERVER_VERSION}";

    /// <summary>Gets the texts of a language. Returns null without a connection.</summary>
    public Task<byte[]?> GetLocaleAsync(string languageCode) => Send(new TextsRequest { locale = languageCode }, "get locale", (url, parameters) =>
        _requestController.DoRequestWithBinaryResponseAsync(_client, url, parameters, GetStataObject()));

    /// <summary>Returns whether there are newer texts. Unreleased games do not check.</summary>
    public async Task<bool> HasUpdate(string languageCode, long lastUpdate)
    {
        if (_requestController.Dev) return false;
        var request = new NewerTextsRequest { locale = languageCode, date = lastUpdate };
        bool hasUpdate = await Ask(request) == "yes";
        Log.Info($"[REQUEST] has update request: {languageCode} {lastUpdate} {request.version} {(hasUpdate ? "yes" : "no")}");
        return hasUpdate;
    }

    protected override void Complete(Request request)
    {
        base.Complete(request);
        ((LocaleRequest)request).version = VersionOrigin.IsDevVersion() ? 1 : VersionOrigin.GetReleaseVersion();
    }
}
