using System.Runtime.Serialization;
using MessagePack;

namespace model.content;

/// <summary>Cards in groups that pay a reward when they are complete. Duplicates are turned into parts of joker cards.</summary>
[MessagePackObject]
public sealed class CollectiblesModel : IMessagePackSerializationCallbackReceiver
{
    /// <summary>In the order of the album.</summary>
    [Key(1)] public List<CollectibleGroupModel> CollectiblesGroups = [];

    /// <summary>Number of parts for a joker card.</summary>
    [Key(2)] public int XCardPrice;

    /// <summary>Probability that a random card is a regular one.</summary>
    [Key(3)] public float RegularChance;

    /// <summary>Number of joker parts for a duplicate of a regular and of a rare card.</summary>
    [Key(4)] public int RegularXCards;
    [Key(5)] public int RareXCards;

    /// <summary>The first card of every collection.</summary>
    [Key(6)] public string FirstCardId = "";

    /// <summary>The content groups for all cards.</summary>
    [Key(7)] public ExpansionsModel Expansion = new();

    [Key(8)] public bool IsActive;

    /// <summary>Completed levels after which the first cards are given, or any level beyond the last.</summary>
    [Key(9)] public List<int> FirstCardsLevels = [];

    /// <summary>
    /// When a piece with cards may appear on the board: the completed level, the remaining moves and the remaining share of the board's value.
    /// </summary>
    [Key(10)] public int MinMkLevel;
    [Key(11)] public int MinMkMovesCount;
    [Key(12)] public float MinMkDamage;
    [Key(13)] public float MaxMkDamage;
    [Key(14)] public float MkActivationChance;

    /// <summary>Limits for a random number: below the first, the piece holds a joker; below the second, two cards; otherwise one.</summary>
    [Key(15)] public float MkXCardChance;
    [Key(16)] public float MkTwoCardsChance;

    /// <summary>No limit if 0 or less.</summary>
    [Key(17)] public int MaxMkMovesCount;

    [Key(18)] public int MkGrade;

    readonly OrderedDictionary<string, CollectibleModel> _cards = [];

    public CollectibleModel? GetCollectibleModel(string collectibleId) => _cards.GetValueOrDefault(collectibleId);

    public IReadOnlyList<CollectibleModel> GetAllCollectibles() => _cards.Values;

    public int GetAllCollectiblesCount() => _cards.Count;

    public int GetAllGroupsCount() => CollectiblesGroups.Count;

    public void OnBeforeSerialize() { }

    /// <summary>Throws if two cards have the same id.</summary>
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
