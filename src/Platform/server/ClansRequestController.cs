using engine;
using model.config;
using model.user;

namespace server;

/// <summary>What the player asks of the clans' server. An answer of null, false or nothing says that it could not be had.</summary>
public sealed partial class ClansRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    const string OkResponse = "ok", YesResponse = "yes";

    protected override int SERVER_VERSION => 3;
    protected override RequestModuleType ModuleType => RequestModuleType.Clans;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Clans}/quillmere/clans/api/v{SERVER_VERSION}";

    static UserData User => SystemController.User;
    static string? UserId => User.statisticData.userId;
    static string? ClanId => User.clansData?.ServerName;

    /// <summary>Whatever players have won, the score of the level cap counts on top.</summary>
    static int GetUserLevel() => SystemModel.GetUserLevel(User) + User.userProfile.CurrentLevelCapScore;

    OrderedDictionary<string, object?> GetPostParams()
    {
        var parameters = new OrderedDictionary<string, object?> { ["ccode"] = User.userProfile.CountryCode };
        if (_requestController.Dev) parameters.Add("dev", "true");
        AddTestersTime(parameters);
        parameters.Add("current_level_cap_score", User.userProfile.CurrentLevelCapScore);
        parameters.Add("level", SystemModel.GetUserLevel(User));
        parameters.Add("app_version", User.version);
        return parameters;
    }

    /// <summary>A player who is in no clan has none to ask about: nothing is sent then.</summary>
    /// <param name="log">Null for what is asked all the time.</param>
    Task<T?> Ask<T>(string path, string? log, params ReadOnlySpan<(string Name, object? Value)> parameters) => Ask<T>(path, log, isForm: false, parameters);

    /// <inheritdoc cref="Ask{T}(string, string, ReadOnlySpan{ValueTuple{string, object}})"/>
    /// <param name="isForm">For what players have written.</param>
    Task<T?> Ask<T>(string path, string? log, bool isForm, params ReadOnlySpan<(string Name, object? Value)> parameters) =>
        Prepare(parameters) is { } all ? Send<T>(path, log, isForm, all) : Task.FromResult<T?>(default);

    static async Task<bool> IsTaken(Task<string?> answer) => await answer == OkResponse;

    /// <summary>Sends a request that is answered by nothing but yes or no.</summary>
    Task<bool> Tell(string path, string log, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        if (Prepare(parameters) is not { } all) return Task.FromResult(false);
        return _requestController.StartCustomTask(_taskQueue, () =>
        {
            Log.Info($"[REQUEST] {log}");
            return _requestController.DoRequest(_client, SERVER_URL + path, all, GetStataObject());
        });
    }

    /// <summary>Null when there is nobody to ask.</summary>
    OrderedDictionary<string, object?>? Prepare(ReadOnlySpan<(string Name, object? Value)> own)
    {
        if (!_requestController.CheckInternet()) return null;
        var parameters = GetPostParams();
        foreach (var (name, value) in own)
        {
            if (name == "clan_id" && value == null) return null;
            parameters[name] = value;
        }
        return parameters;
    }

    async Task<T?> Send<T>(string path, string? log, bool isForm, OrderedDictionary<string, object?> parameters)
    {
        var answer = await _requestController.StartCustomTask(_taskQueue, () =>
        {
            if (log != null) Log.Info($"[REQUEST] {log}");
            return isForm
                ? _requestController.DoMultipartRequestWithResponse<T>(_client, SERVER_URL + path, parameters, GetStataObject())
                : _requestController.DoRequestWithResponse<T>(_client, SERVER_URL + path, parameters, GetStataObject());
        });
        return answer == null ? default : answer.data;
    }
}
