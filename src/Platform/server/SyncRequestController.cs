using System.Text.RegularExpressions;
using core;
using engine;
using model.config;
using model.requests;
using model.user;
using Newtonsoft.Json;

namespace server;

/// <summary>Sends the player's state to the game server, which stores it for the linked accounts.</summary>
public sealed partial class SyncRequestController(RequestController requestController) : BaseController, IDisposable
{
    readonly FormUpload _form = new();
    CancellationTokenSource syncCTS = new();

    static UserData User => SystemController.User;

    /// <param name="force">Whether it replaces everything on the server.</param>
    /// <param name="waiting">Whether the player is waiting, which shortens the time limit.</param>
    /// <param name="authId">The account; null for none.</param>
    public Task<RequestSaveStateResult> SendState(string state, bool force, bool waiting, string? authId) =>
        Send(new SaveStateRequest(), state, authId, force, waiting);

    /// <summary>Links the state to an account.</summary>
    /// <param name="authId">Null for the account linked last.</param>
    /// <param name="isSigningIn">Whether the player has just entered the account.</param>
    public Task<RequestSaveStateResult> Auth(string state, bool force, string? authId, bool isSigningIn = false) =>
        Send(new LinkStateRequest { signs_in = isSigningIn ? true : null }, state,
            authId ?? User.userProfile.ServicesData.GetLastServiceData()?.ServiceId, force, waiting: false);

    /// <summary>Returns the id of the account with this code. Empty if there is none, null without an answer.</summary>
    /// <param name="code">Its digits.</param>
    public Task<string?> FindAccount(string code) => Post(new FindAccountRequest { code = code }, waiting: false);

    /// <summary>Finds the newest state on the server for a player whose files are damaged. Returns null if there is none, or if it is damaged.</summary>
    /// <param name="texts">The damaged files, which still identify the player.</param>
    public async Task<UserData?> FindLostState(IReadOnlyList<string> texts)
    {
        if (ServerAddresses.Current == null) return null;
        UserData? newest = null;
        foreach (string device in Find(DeviceId()))
        {
            foreach (string account in Find(AccountId()).Append(""))
            {
                var request = new SaveStateRequest { device_id = device, appversion = VersionOrigin.GetIntAppVersion(), auth_id = account };
                if (await Post(request, waiting: false) is not { } text) return newest;
                var whole = (ReadAnswer(text, device)?.states ?? []).Where(StoredState.IsWhole);
                UserData[] kept = [.. whole.Select(static state => StoredState.Read(state, "{}").User).OfType<UserData>()];
                // They may come from another computer. With the same id, the server would confuse the two.
                foreach (var state in kept) state.userProfile.deviceId = device;
                newest = kept.Append(newest).OfType<UserData>().MaxBy(static state => state.saveTime);
            }
        }
        return newest;

        IEnumerable<string> Find(Regex id) => texts.SelectMany(text => id.Matches(text)).Select(static found => found.Groups[1].Value).Distinct();
    }

    /// <summary>Returns the names by which the server identifies the player.</summary>
    public static string GetNames(UserData user) => string.Join(' ',
        [$"\"deviceId\":\"{user.userProfile.deviceId}\"",
            .. user.userProfile.ServicesData.ServicesDictionary.Values.Select(static account => $"\"ServiceId\":\"{account.ServiceId}\"")]);

    /// <summary>Unlinks the accounts one by one, as the server confirms.</summary>
    public async Task<RequestSaveStateResult> RemoveState(string state, ServicesData userServices)
    {
        var result = new RequestSaveStateResult { HasInternet = requestController.CheckInternet() };
        if (!result.HasInternet) return result;
        foreach (var account in userServices.ServicesDictionary.Values.ToArray())
        {
            if (!await RemoveState(state, account.ServiceId)) return result;
            userServices.RemoveServiceData(account.ServiceType);
        }
        result.SaveStateResult = SaveStateEnum.Done;
        return result;
    }

    /// <returns>Whether the server has removed the account.</returns>
    public async Task<bool> RemoveState(string state, string? authId)
    {
        if (!requestController.CheckInternet()) return false;
        var request = new RemoveStateRequest();
        Complete(request, authId);
        request.state = requestController.Dev ? state : RequestEncoder.GetEncodeState(state, request.device_id);
        return await Post(request, waiting: false) != null;
    }

    /// <summary>Cancels running requests. Later ones are not affected.</summary>
    public void Dispose()
    {
        syncCTS.Cancel();
        syncCTS = new CancellationTokenSource();
    }

    async Task<RequestSaveStateResult> Send(StateRequest request, string state, string? authId, bool force, bool waiting)
    {
        var result = new RequestSaveStateResult { HasInternet = requestController.CheckInternet() };
        if (!result.HasInternet || User.userProfile.deviceId is not { Length: > 0 } device) return result;
        Complete(request, authId);
        request.encrypted = true;
        request.state = RequestEncoder.GetEncodeState(state, device);
        if (force) request.force = true;

        if (await Post(request, waiting) is { } text && ReadAnswer(text, device) is { } answer)
            (result.SaveStateResult, result.States, result.WasConflict) = (SaveStateEnum.Done, answer.states ?? [], answer.wasConflict);
        return result;
    }

    /// <summary>Returns null if the answer is invalid.</summary>
    static ServerSaveResponse? ReadAnswer(string text, string device)
    {
        try
        {
            return text == "" ? new ServerSaveResponse() : RecordJson.Read<ServerSaveResponse>(RequestEncoder.DecodeRequest(text, device));
        }
        catch (Exception failure) when (failure is JsonException or FormatException)
        {
            Log.Warning($"cant read the server's states: {failure.Message}");
            return null;
        }
    }

    [GeneratedRegex("\"deviceId\":\\s*\"([^\"]+)\"")]
    private static partial Regex DeviceId();

    [GeneratedRegex("\"ServiceId\":\\s*\"([^\"]+)\"")]
    private static partial Regex AccountId();

    void Complete(StateRequest request, string? authId)
    {
        request.dev = requestController.Dev ? true : null;
        request.device_id = User.userProfile.deviceId ?? "";
        request.appversion = User.version;
        request.auth_id = authId ?? "";
    }

    /// <summary>Returns null without an answer.</summary>
    async Task<string?> Post(Request request, bool waiting)
    {
        var cancel = syncCTS.Token;
        try
        {
            var parameters = RequestParameters.Write(request);
            return await ServerExchange.Run(() => _form.MultipartFormDataPost(RequestController.RequestAddress + request.Path, parameters, waiting, cancel));
        }
        catch (Exception failure) when (failure.IsUnanswered())
        {
            Log.Warning($"{request.GetType().Name} failed: {failure.Message}");
            return null;
        }
    }
}
