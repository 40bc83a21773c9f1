using model.user;
using server;

namespace support;

/// <summary>The conversation with those who help.</summary>
public sealed class SupportRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 0;
    protected override RequestModuleType ModuleType => RequestModuleType.None;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Game}/quillmere/support";

    /// <summary>Null when the servers cannot be reached.</summary>
    public async Task<int?> GetUnreadCount() => _requestController.CheckInternet() ? await Ask<int?>("/unread", GetPostParams()) : null;

    /// <summary>The whole conversation, which counts as read from now on. Null when the servers cannot be reached.</summary>
    public async Task<List<SupportMessage>?> GetMessages() =>
        _requestController.CheckInternet() ? await Ask<List<SupportMessage>>("/get", GetPostParams()) : null;

    public async Task<bool> Send(string text)
    {
        if (!_requestController.CheckInternet()) return false;
        return await _unanswered.Send(text, async id =>
        {
            var parameters = GetPostParams();
            parameters.Add("text", text);
            parameters.Add("report_id", id);
            return await Ask<string>("/send", parameters) == "ok";
        });
    }

    static OrderedDictionary<string, object?> GetPostParams() => new() { ["user_id"] = SystemController.User.statisticData.userId };
}
