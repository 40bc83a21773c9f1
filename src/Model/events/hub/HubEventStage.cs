using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>What the stages of all hub events share. The kinds add their own.</summary>
[Union(0, typeof(FoodEventStage))]
[Union(1, typeof(NarrativeEventStage))]
public abstract class HubEventStage : BaseModel
{
    /// <summary>Rewards that unlock the stage call it by this.</summary>
    [Key(0)] public string Id = "";

    [Key(1)] public EventConditions? Conditions;
    [Key(6)] public Window MainWindow;
    [Key(7)] public Window HelpWindow;
    [Key(9)] public string IconPrefab = "";
    [Key(10)] public ResourceGroup ResourceGroup;
    [Key(11)] public HubWindowModel? HubWindowModel;
    [Key(12)] public HubEventType Type;

    /// <summary>Energy that a level costs.</summary>
    [Key(13)] public int EnergyCost;

    [Key(14)] public EventPacks? EventPacks;

    /// <summary>Keys that unlock the stage.</summary>
    [Key(16)] public int KeyCost;

    /// <summary>The pack that unlocks it for money, as the store calls it.</summary>
    [Key(17)] public string packId = "";

    /// <summary>The pack itself, found when the stage begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? BankGood;
}

/// <summary>How a stage looks on the event's card in the hub.</summary>
[MessagePackObject]
public sealed class HubWindowModel
{
    [Key(0)] public string MainImage = "";

    /// <summary>In the list of stages.</summary>
    [Key(1)] public string StageImage = "";

    /// <summary>The keys of the event's name, of what the player does in the stage, and of what has come of it.</summary>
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
