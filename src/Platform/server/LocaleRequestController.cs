using core;
using engine;

namespace server;

/// <summary>The texts of the game in other languages.</summary>
public sealed class LocaleRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 2;
    protected override RequestModuleType ModuleType => RequestModuleType.Locale;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Events}/quillmere/locale/api/v{SERVER_VERSION}";

    /// <summary>The language as the server keeps it.</summary>
    public async Task<byte[]?> GetLocaleAsync(string languageCode)
    {
        if (!_requestController.CheckInternet()) return null;
        Log.Info("[REQUEST] get locale");
        var parameters = GetPostParams();
        parameters.Add("locale", languageCode);
        return await _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequestWithBinaryResponseAsync(_client, SERVER_URL + "/get-locale", parameters, GetStataObject()));
    }

    /// <summary>Whether there are newer texts. Only released games ask.</summary>
    public async Task<bool> HasUpdate(string languageCode, long lastUpdate)
    {
        if (!_requestController.CheckInternet() || _requestController.Dev) return false;
        var parameters = GetPostParams();
        parameters.Add("locale", languageCode);
        parameters.Add("date", lastUpdate);
        bool hasUpdate = await Ask<string>("/has-update", parameters) == "yes";
        Log.Info($"[REQUEST] has update request: {languageCode} {lastUpdate} {parameters["version"]} {(hasUpdate ? "yes" : "no")}");
        return hasUpdate;
    }

    OrderedDictionary<string, object?> GetPostParams()
    {
        var parameters = new OrderedDictionary<string, object?>();
        if (_requestController.Dev) parameters.Add("dev", "true");
        parameters.Add("version", VersionOrigin.IsDevVersion() ? 1 : VersionOrigin.GetReleaseVersion());
        return parameters;
    }
}
