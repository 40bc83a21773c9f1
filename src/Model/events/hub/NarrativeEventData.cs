using model.scenario;

namespace model.events.hub;

/// <summary>The player's progress in a story.</summary>
public sealed class NarrativeEventData : ActiveHubEventBase<NarrativeEventModel, NarrativeEventStage>
{
    /// <summary>Within the levels of this stage.</summary>
    public int completedLevelCount;

    /// <summary>Number of steps of this stage that have been played.</summary>
    public int completedScreenPlaysCount;

    /// <summary>Whether the last step has been paid for, but not watched to its end.</summary>
    public bool isPlaying;

    /// <summary>The part of the story that the player has seen.</summary>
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
