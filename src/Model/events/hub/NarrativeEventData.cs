namespace model.events.hub;

/// <summary>How far the player has come in the story.</summary>
public sealed class NarrativeEventData : ActiveHubEventBase<NarrativeEventModel, NarrativeEventStage>
{
    /// <summary>In the stage's own levels.</summary>
    public int completedLevelCount;

    public int itemCount;

    /// <summary>Steps of the stage that have been played.</summary>
    public int completedScreenPlaysCount;

    public NarrativeEventData() { }

    public NarrativeEventData(NarrativeEventModel model) : base(model) { }

    protected override void Begin()
    {
        completedLevelCount = 0;
        completedScreenPlaysCount = 0;
        itemCount = Stage?.DefaultItemCount ?? 0;
    }
}
