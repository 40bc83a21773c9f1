using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>Won levels advance the player on a scale with rewards.</summary>
[MessagePackObject]
public sealed class RulerEventModel : BaseLocalEventModel
{
    /// <summary>Rewards by step, in this order. A newly read scale replaces the existing one.</summary>
    [Key(20), JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<int, RewardEventModel> StepsProto = [];
}

/// <summary>How far the player has come.</summary>
public sealed class RulerEventData : ActiveLocalEventBase<RulerEventModel>
{
    /// <summary>The last step whose reward was claimed.</summary>
    public int LastRecievedStep = -1;

    [Passing] public bool AlreadyShownFirstWindow;
    public int CompletedSteps;

    /// <summary>The progress last shown in the window and on the HUD.</summary>
    [JsonIgnore] public int WinLastShownStep;
    [JsonIgnore] public int IconLastShownStep;

    public RulerEventData() { }

    public RulerEventData(RulerEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        CompletedSteps = LastRecievedStep = 0;
        WinLastShownStep = IconLastShownStep = 0;
        AlreadyShownFirstWindow = false;
    }
}
