using MessagePack;
using model.content;

namespace model.config;

/// <summary>The rules of clans.</summary>
[MessagePackObject]
public sealed class ClansModel
{
    /// <summary>The completed level from which players can join one.</summary>
    [Key(0)] public int StartLevel;

    [Key(1)] public int MaxClanNameLength;
    [Key(2)] public int MaxClanDescriptionLength;
    [Key(3)] public List<int> MinClanLevels = [];
    [Key(4)] public CreateClanPrice? CreateClanPrice;
    [Key(5)] public List<ClanEmblemModel> ClanEmblems = [];
    [Key(6)] public int MaxClanPlayers;

    /// <summary>Lives that one request can bring.</summary>
    [Key(7)] public int RequestLives;

    [Key(8)] public int LivesLimit;

    /// <summary>Minutes between two requests for lives.</summary>
    [Key(9)] public int RequestCountdown;

    /// <summary>For giving a life to another member.</summary>
    [Key(10)] public int GoldForHelp;

    /// <summary>Characters of a message.</summary>
    [Key(11)] public int ChatSymLimit;

    [Key(12)] public List<ClanImproveModel> ImproveRewards = [];

    /// <summary>A search lists the largest clans first.</summary>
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
    /// <summary>The name by which it is stored, and at the same time that of its picture.</summary>
    [Key(0)] public string Id = "";
}

/// <summary>A reward that a member earns for the whole clan, who receive it when its time is up.</summary>
[MessagePackObject]
public sealed class ClanImproveModel
{
    [Key(0)] public int Id;
    [Key(1)] public long DurationSec;
    [Key(2)] public RewardModel? Reward;
}

/// <summary>A sticker of the chat, as configured and as the player has it.</summary>
[MessagePackObject]
public sealed class ClanStickerModel
{
    /// <summary>The name by which it is stored, and at the same time that of its picture.</summary>
    [Key(0)] public string Id = "";

    [Key(1)] public bool Open;
    [Key(2)] public bool Shown;

    /// <summary>Whether players see it in the list at all, open or not.</summary>
    [Key(3)] public bool Available;

    [Key(4)] public string HintText = "";
}
