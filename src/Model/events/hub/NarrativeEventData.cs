using model.scenario;

namespace model.events.hub;

/// <summary>How far the player has come in the story.</summary>
public sealed class NarrativeEventData : ActiveHubEventBase<NarrativeEventModel, NarrativeEventStage>
{
    /// <summary>In the stage's own levels.</summary>
    public int completedLevelCount;

    /// <summary>Steps of the stage that have been played.</summary>
    public int completedScreenPlaysCount;

    /// <summary>The last of them has been paid for, but the player has not seen it to its end.</summary>
    public bool isPlaying;

    /// <summary>How far the player has seen the story.</summary>
    public StoryPlace seen;

    public NarrativeEventData() { }

    public NarrativeEventData(NarrativeEventModel model) : base(model) { }

    protected override void Begin()
    {
        completedLevelCount = 0;
        completedScreenPlaysCount = 0;
        isPlaying = false;
        itemCount = Stage?.DefaultItemCount ?? 0;
    }
}
