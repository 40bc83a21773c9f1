using core;
using engine;
using model.config;
using model.content;
using model.user;
using server;

namespace clans;

/// <summary>Connects the player to the chat of their clan. For players without a clan, all methods return false or nothing.</summary>
public sealed class ClansChatController : BaseController
{
    /// <summary>Raised when the player has sent a message.</summary>
    public event Action? MessageSent;

    /// <summary>An unsent message, kept until the clan has received it.</summary>
    public string Draft { get; set; } = "";

    static ClansRequestController Requests => ServerController.RequestController.ClansRequestController;
    static ClansData? Clan => SystemController.User.clansData;

    /// <inheritdoc cref="ClansRequestController.GetMessages"/>
    public Task<List<ClanMessageModel>?> GetSystemMessages(int from, int lastMessageId) => Requests.GetMessages(from, lastMessageId);

    /// <summary>Returns whether the clan has changed.</summary>
    public Task<bool> CheckUpdate() => Requests.CheckUpdate();

    /// <summary>Sends a message. Returns false if that fails or the text is offensive, so that the player can edit it.</summary>
    public async Task<bool> SendMessage(string message)
    {
        if (!await Requests.SendMessage(message.Trim())) return false;
        Draft = "";
        MessageSent.Tell();
        return true;
    }

    /// <summary>Returns whether the message is offensive.</summary>
    public async Task<bool> IsRude(string message) => await Requests.CheckName(message, mode: 1) is { BlackListOk: false };

    /// <summary>Announces that the player has bought the season's pass.</summary>
    public Task<bool> SendBpMessage(BattleBassClanMessageType bpType) => Requests.SendTypeMessage($"{(int)bpType}", ClanMessageType.BattlePass);

    /// <summary>Announces that the player has won a challenge.</summary>
    public Task<bool> SendChallengeMessage() => Requests.SendTypeMessage("", ClanMessageType.ChallengeLevel);

    public Task<bool> SendSticker(string stickerName) => Requests.SendTypeMessage(stickerName, ClanMessageType.StickerMessage);

    /// <summary>Reports a member's message. It is hidden from the player, even if the report fails.</summary>
    public async Task<bool> SendReport(string messageId)
    {
        if (Clan is not { } clan) return false;
        clan.BlockedMessages ??= [];
        clan.BlockedMessages.AddIfNotContains(messageId);
        bool isTaken = await Requests.SendReport(messageId);
        await SystemController.UserController.SaveUserData(sendServer: isTaken, addDelay: true);
        return isTaken;
    }

    /// <summary>Marks all messages up to now as read.</summary>
    public void SaveChatOpenTime()
    {
        if (Clan is { } clan) clan.ChatOpenTime = ServerController.GetServerTimeInSeconds().ServerTime;
    }
}
