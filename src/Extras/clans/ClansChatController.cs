using core;
using engine;
using model.config;
using model.content;
using model.user;
using server;

namespace clans;

/// <summary>Carries the chat between the player and his clan. Who is in no clan gets false, or nothing.</summary>
public sealed class ClansChatController : BaseController
{
    /// <summary>The player has written something.</summary>
    public event Action? MessageSent;

    /// <summary>What the player has begun to write: it waits for him until it has been sent.</summary>
    public string Draft { get; set; } = "";

    static ClansRequestController Requests => ServerController.RequestController.ClansRequestController;
    static ClansData? Clan => SystemController.User.clansData;

    /// <inheritdoc cref="ClansRequestController.GetMessages"/>
    public Task<List<ClanMessageModel>?> GetSystemMessages(int from, int lastMessageId) => Requests.GetMessages(from, lastMessageId);

    /// <summary>Whether the clan has changed.</summary>
    public Task<bool> CheckUpdate() => Requests.CheckUpdate();

    /// <summary>False for what nobody wants to read, too. It then stays where the player can change it.</summary>
    public async Task<bool> SendMessage(string message)
    {
        if (!await Requests.SendMessage(message.Trim())) return false;
        Draft = "";
        MessageSent.Tell();
        return true;
    }

    /// <summary>Nobody wants to read it.</summary>
    public async Task<bool> IsRude(string message) => await Requests.CheckName(message, mode: 1) is { BlackListOk: false };

    /// <summary>The player has bought the season's pass.</summary>
    public Task<bool> SendBpMessage(BattleBassClanMessageType bpType) => Requests.SendTypeMessage($"{(int)bpType}", ClanMessageType.BattlePass);

    /// <summary>The player has won a challenge.</summary>
    public Task<bool> SendChallengeMessage() => Requests.SendTypeMessage("", ClanMessageType.ChallengeLevel);

    public Task<bool> SendSticker(string stickerName) => Requests.SendTypeMessage(stickerName, ClanMessageType.StickerMessage);

    /// <summary>Complains about what a member wrote. The player does not see it any more, whatever the server makes of it.</summary>
    public async Task<bool> SendReport(string messageId)
    {
        if (Clan is not { } clan) return false;
        clan.BlockedMessages ??= [];
        clan.BlockedMessages.AddIfNotContains(messageId);
        bool isTaken = await Requests.SendReport(messageId);
        await SystemController.UserController.SaveUserData(sendServer: isTaken, addDelay: true);
        return isTaken;
    }

    /// <summary>The player has seen everything up to now.</summary>
    public void SaveChatOpenTime()
    {
        if (Clan is { } clan) clan.ChatOpenTime = ServerController.GetServerTimeInSeconds().ServerTime;
    }
}
