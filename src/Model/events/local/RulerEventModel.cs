using MessagePack;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>Won levels lead along a ruler, on which rewards hang.</summary>
[MessagePackObject]
public sealed class RulerEventModel : BaseLocalEventModel
{
    /// <summary>The rewards by the steps that lead to them, in this order. A ruler that is read over another takes its place.</summary>
    [Key(20), JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<int, RewardEventModel> StepsProto = [];
}

/// <summary>How far the player has come.</summary>
public sealed class RulerEventData : ActiveLocalEventBase<RulerEventModel>
{
    /// <summary>The last one whose reward was claimed.</summary>
    public int LastRecievedStep = -1;

    public bool AlreadyShownFirstWindow;
    public int CompletedSteps;

    /// <summary>How far the window and the HUD have shown the player.</summary>
    [JsonIgnore] public int WinLastShownStep;
    [JsonIgnore] public int IconLastShownStep;

    /// <summary>Steps that the last won level brought.</summary>
    [JsonIgnore] public int LastAddedReward;

    public RulerEventData() { }

    public RulerEventData(RulerEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        CompletedSteps = LastRecievedStep = 0;
        WinLastShownStep = IconLastShownStep = LastAddedReward = 0;
        AlreadyShownFirstWindow = false;
    }
}
