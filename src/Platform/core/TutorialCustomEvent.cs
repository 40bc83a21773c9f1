namespace core;

/// <summary>A moment in the game for which a step of a tutorial can wait.</summary>
public class TutorialCustomEvent
{
    public string EventName { get; init; } = "";
}

/// <summary>A moment in the game at which a tutorial can begin.</summary>
public sealed class TutorialCustomStartEvent : TutorialCustomEvent;
