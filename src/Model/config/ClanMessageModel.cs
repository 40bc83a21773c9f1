namespace model.config;

/// <summary>An entry of a clan's chat as the server keeps it.</summary>
public sealed class ClanMessageModel
{
    public long Id { get; set; }

    /// <summary>The player who wrote it, or whom it is about.</summary>
    public string UserId { get; set; } = "";

    /// <summary>The text; for other kinds than a text whatever <see cref="ClanMessageType"/> says.</summary>
    public string Message { get; set; } = "";

    public ClanMessageType Type { get; set; }

    /// <summary>Server time in seconds.</summary>
    public long Date { get; set; }

    /// <summary>The other member, where two are concerned.</summary>
    public string To { get; set; } = "";
}

/// <summary>The kinds of entries in the chat. The game makes those below 0 itself, from what else it knows of the clan.</summary>
public enum ClanMessageType
{
    RewardMessage = -4,
    Application = -3,
    HelpRequest = -2,

    /// <summary>With the name of whom it is about, like all up to <see cref="PlayerNotLeader"/>.</summary>
    PlayerAdded = 1,
    PlayerKicked = 2,
    PlayerLeft = 3,

    /// <summary>The player is a deputy now.</summary>
    PlayerAdmin = 4,

    /// <summary>Is no deputy any more.</summary>
    PlayerSimple = 5,
    PlayerLeader = 6,
    PlayerNotLeader = 7,
    PlayerMessage = 8,

    /// <summary>A complaint about what another member wrote.</summary>
    PlayerReport = 9,

    /// <summary>With the territory that a member has completed.</summary>
    LocationMessage = 10,

    /// <summary>With the kind of pass that a member has bought.</summary>
    BattlePass = 101,
    ChallengeLevel = 102,

    /// <summary>With the sticker's id.</summary>
    StickerMessage = 103,
}
