using model.requests;
using model.user;
using server;

namespace support;

/// <summary>The player's conversation with the support team. Without a connection, methods return null or false.</summary>
public sealed class SupportRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 0;
    protected override RequestModuleType ModuleType => RequestModuleType.None;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Game}/quillmere/support";

    /// <summary>What the player has written but not sent yet.</summary>
    public string Draft { get; set; } = "";

    public Task<int?> GetUnreadCount() => Ask(new UnreadSupportRequest());

    /// <summary>Returns the whole conversation, and marks it as read.</summary>
    public Task<List<SupportMessage>?> GetMessages() => Ask(new SupportMessagesRequest());

    public async Task<bool> Send(string text) =>
        await _unanswered.Send("letter", text, id => Report(new SendSupportMessageRequest { text = text, report_id = id })) == true;

    protected override void Complete(Request request) => ((SupportRequest)request).user_id = SystemController.User.statisticData.userId;
}
