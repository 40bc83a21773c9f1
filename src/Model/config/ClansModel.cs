using MessagePack;
using model.content;

namespace model.config;

/// <summary>The rules for clans.</summary>
[MessagePackObject]
public sealed class ClansModel
{
    /// <summary>The completed level that is required for clans.</summary>
    [Key(0)] public int StartLevel;

    [Key(1)] public int MaxClanNameLength;
    [Key(2)] public int MaxClanDescriptionLength;
    [Key(3)] public List<int> MinClanLevels = [];
    [Key(4)] public CreateClanPrice? CreateClanPrice;
    [Key(5)] public List<ClanEmblemModel> ClanEmblems = [];
    [Key(6)] public int MaxClanPlayers;

    /// <summary>Maximum number of lives from one request.</summary>
    [Key(7)] public int RequestLives;

    [Key(8)] public int LivesLimit;

    /// <summary>Minutes between two requests for lives.</summary>
    [Key(9)] public int RequestCountdown;

    /// <summary>Reward for giving a life to another member.</summary>
    [Key(10)] public int GoldForHelp;

    /// <summary>Maximum length of a message.</summary>
    [Key(11)] public int ChatSymLimit;

    [Key(12)] public List<ClanImproveModel> ImproveRewards = [];

    /// <summary>Whether a search lists the largest clans first.</summary>
    [Key(13)] public bool OrderByDescending;

    [Key(14)] public List<ClanStickerModel> Stickers = [];

    /// <summary>Milliseconds between two stickers.</summary>
    [Key(15)] public long StickerCountdown;

    public ClanImproveModel? GetClanImproveReward(int id) => ImproveRewards.Find(improve => improve.Id == id);
}

/// <summary>The price of founding a clan.</summary>
[MessagePackObject]
public sealed class CreateClanPrice : ItemPrice;

[MessagePackObject]
public sealed class ClanEmblemModel
{
    /// <summary>Its stored name, which is also the name of its picture.</summary>
    [Key(0)] public string Id = "";
}

/// <summary>A reward that a member earns for the whole clan. All members receive it when its time is up.</summary>
[MessagePackObject]
public sealed class ClanImproveModel
{
    [Key(0)] public int Id;
    [Key(1)] public long DurationSec;
    [Key(2)] public RewardModel? Reward;
}

/// <summary>A sticker of the chat, both as configured and as stored for the player.</summary>
[MessagePackObject]
public sealed class ClanStickerModel
{
    /// <summary>Its stored name, which is also the name of its picture.</summary>
    [Key(0)] public string Id = "";

    [Key(1)] public bool Open;
    [Key(2)] public bool Shown;

    /// <summary>Whether players see it in the list, even if it is locked.</summary>
    [Key(3)] public bool Available;

    [Key(4)] public string HintText = "";
}
