using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>The common part of the stages of all hub events.</summary>
[Union(0, typeof(FoodEventStage))]
[Union(1, typeof(NarrativeEventStage))]
public abstract class HubEventStage : BaseModel
{
    /// <summary>The id by which rewards unlock the stage.</summary>
    [Key(0)] public string Id = "";

    [Key(1)] public EventConditions? Conditions;
    [Key(6)] public Window MainWindow;
    [Key(7)] public Window HelpWindow;
    [Key(9)] public string IconPrefab = "";
    [Key(10)] public ResourceGroup ResourceGroup;
    [Key(11)] public HubWindowModel? HubWindowModel;
    [Key(12)] public HubEventType Type;

    /// <summary>Energy needed for a level.</summary>
    [Key(13)] public int EnergyCost;

    [Key(14)] public EventPacks? EventPacks;

    /// <summary>Keys needed to unlock the stage.</summary>
    [Key(16)] public int KeyCost;

    /// <summary>The store's product that unlocks it.</summary>
    [Key(17)] public string packId = "";

    /// <summary>The pack for that product. Set when the stage begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? BankGood;
}

/// <summary>The look of a stage on the event's card in the hub.</summary>
[MessagePackObject]
public sealed class HubWindowModel
{
    [Key(0)] public string MainImage = "";

    /// <summary>Picture for the list of stages.</summary>
    [Key(1)] public string StageImage = "";

    /// <summary>Keys of the event's name, of a description of the stage, and of its result.</summary>
    [Key(2)] public string Name = "";
    [Key(3)] public string ActiveDescription = "";
    [Key(4)] public string InactiveDescription = "";

    [Key(5)] public HubColor HubColor;

    /// <summary>The key of the stage's own name.</summary>
    [Key(6)] public string Title = "";
}

public enum HubColor
{
    Pink = 0,
    Purple = 1,
    Green = 2,
    Orange = 3,
}
