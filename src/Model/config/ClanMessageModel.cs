namespace model.config;

/// <summary>A message of a clan's chat as stored by the server.</summary>
public sealed class ClanMessageModel
{
    public long Id { get; set; }

    /// <summary>The author of the message, or the player that it is about.</summary>
    public string UserId { get; set; } = "";

    /// <summary>The text. For other kinds, its content depends on the <see cref="ClanMessageType"/>.</summary>
    public string Message { get; set; } = "";

    public ClanMessageType Type { get; set; }

    /// <summary>Server time in seconds.</summary>
    public long Date { get; set; }

    /// <summary>The other member, if the message concerns two.</summary>
    public string To { get; set; } = "";
}

/// <summary>The kinds of chat messages. Negative ones are created by the game itself.</summary>
public enum ClanMessageType
{
    RewardMessage = -4,
    Application = -3,
    HelpRequest = -2,

    /// <summary>Contains the name of the player concerned, like all others up to <see cref="PlayerNotLeader"/>.</summary>
    PlayerAdded = 1,
    PlayerKicked = 2,
    PlayerLeft = 3,

    /// <summary>The player became a deputy.</summary>
    PlayerAdmin = 4,

    /// <summary>The player is no longer a deputy.</summary>
    PlayerSimple = 5,
    PlayerLeader = 6,
    PlayerNotLeader = 7,
    PlayerMessage = 8,

    /// <summary>A complaint about another member's message.</summary>
    PlayerReport = 9,

    /// <summary>Contains the territory that a member has completed.</summary>
    LocationMessage = 10,

    /// <summary>Contains the kind of pass that a member has bought.</summary>
    BattlePass = 101,
    ChallengeLevel = 102,

    /// <summary>Contains the sticker's id.</summary>
    StickerMessage = 103,
}
