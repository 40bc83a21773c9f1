using System.Runtime.Serialization;
using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>A page of the album.</summary>
[MessagePackObject]
public sealed class CollectibleGroupModel : IMessagePackSerializationCallbackReceiver
{
    [Key(0)] public string GroupId = "";

    /// <summary>The content group with the pictures of the cards.</summary>
    [Key(1)] public ResourceGroup ResourceGroup;

    [Key(2)] public string GroupLocalization = "";
    [Key(3)] public List<CollectibleModel> Collectibles = [];
    [Key(4)] public RewardModel? CollectCollectionReward;

    /// <summary>The completed level from which its pictures are downloaded.</summary>
    [Key(5)] public int LevelToLoadResources;

    [Key(6)] public string Sprite = "";

    /// <summary>Its weight when a group is chosen at random.</summary>
    [Key(7)] public int Weight;

    /// <summary>The colour of its page.</summary>
    [IgnoreMember, JsonIgnore] public int ColorIndex;

    /// <summary>The group's share of all weights.</summary>
    [IgnoreMember, JsonIgnore] public float Chance;

    public void OnBeforeSerialize() { }

    public void OnAfterDeserialize()
    {
        foreach (var card in Collectibles) card.GroupId = GroupId;
    }

    [OnDeserialized]
    void OnAfterDeserialize(StreamingContext context) => OnAfterDeserialize();
}

[MessagePackObject]
public sealed class CollectibleModel
{
    [Key(0)] public string Id = "";
    [Key(3)] public bool IsRare;

    [IgnoreMember, JsonIgnore] public string GroupId = "";

    [IgnoreMember, JsonIgnore] public string Sprite => "sprite_collection_" + Id;

    /// <summary>The key of its name.</summary>
    [IgnoreMember, JsonIgnore] public string Localization => "collection_" + Id;
}
