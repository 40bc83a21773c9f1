using System.Runtime.Serialization;
using MessagePack;

namespace model.content;

/// <summary>Cards to collect, in groups that pay a reward when they are complete. Duplicates become parts of a card of choice.</summary>
[MessagePackObject]
public sealed class CollectiblesModel : IMessagePackSerializationCallbackReceiver
{
    /// <summary>In the order of the album.</summary>
    [Key(1)] public List<CollectibleGroupModel> CollectiblesGroups = [];

    /// <summary>Parts that make a card of choice.</summary>
    [Key(2)] public int XCardPrice;

    /// <summary>How likely a drawn card is a regular one.</summary>
    [Key(3)] public float RegularChance;

    /// <summary>How many parts of a special card the player gets for one that he already has.</summary>
    [Key(4)] public int RegularXCards;
    [Key(5)] public int RareXCards;

    /// <summary>The card that every collection begins with.</summary>
    [Key(6)] public string FirstCardId = "";

    /// <summary>The content that all of it needs.</summary>
    [Key(7)] public ExpansionsModel Expansion = new();

    [Key(8)] public bool IsActive;

    /// <summary>Completed levels after which the first cards are given; any level beyond the last will do.</summary>
    [Key(9)] public List<int> FirstCardsLevels = [];

    /// <summary>When a piece with a card may fall onto the board: the completed level, moves left and part of the board's worth left.</summary>
    [Key(10)] public int MinMkLevel;
    [Key(11)] public int MinMkMovesCount;
    [Key(12)] public float MinMkDamage;
    [Key(13)] public float MaxMkDamage;
    [Key(14)] public float MkActivationChance;

    /// <summary>Bounds of one draw: below the first the piece holds a card of choice, below the second two cards, else one.</summary>
    [Key(15)] public float MkXCardChance;
    [Key(16)] public float MkTwoCardsChance;

    /// <summary>0 or less is no bound.</summary>
    [Key(17)] public int MaxMkMovesCount;

    [Key(18)] public int MkGrade;

    readonly OrderedDictionary<string, CollectibleModel> _cards = [];

    public CollectibleModel? GetCollectibleModel(string collectibleId) => _cards.GetValueOrDefault(collectibleId);

    public IReadOnlyList<CollectibleModel> GetAllCollectibles() => _cards.Values;

    public int GetAllCollectiblesCount() => _cards.Count;

    public int GetAllGroupsCount() => CollectiblesGroups.Count;

    public void OnBeforeSerialize() { }

    /// <summary>Fails when two cards share an id.</summary>
    public void OnAfterDeserialize()
    {
        _cards.Clear();
        var weight = CollectiblesGroups.Sum(group => group.Weight);
        foreach (var group in CollectiblesGroups)
        {
            group.Chance = weight == 0 ? 0 : (float)group.Weight / weight;
            foreach (var card in group.Collectibles) _cards.Add(card.Id, card);
        }
    }

    [OnDeserialized]
    void OnAfterDeserialize(StreamingContext context) => OnAfterDeserialize();
}
