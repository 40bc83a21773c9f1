using System.Numerics;
using System.Runtime.Serialization;
using BoosterType = model.content.boosters.TYPE;

namespace match3.model;

/// <summary>The scripted tutorial of a level.</summary>
public sealed class GameFieldTutorialData
{
    public List<GameFieldTutorialStepData> steps = null!;

    /// <summary>The booster that the tutorial teaches.</summary>
    public BoosterType GetBoosterTutorial() =>
        steps.Find(step => step.boosterId != BoosterType.NONE)?.boosterId ?? BoosterType.NONE;

    /// <summary>After every authored step the system has one of its own.</summary>
    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        if (steps == null) throw new InvalidDataException("the tutorial needs steps");
        steps = [.. steps.SelectMany(step => new[] { step, new GameFieldTutorialStepData { system = true } })];
    }
}

public sealed class GameFieldTutorialStepData
{
    public bool system;
    public List<int>? highlightedIndexes;
    public int swipeFrom = -1;
    public int swipeTo = -1;
    public bool anyDirection;
    public string? bubbleLocaleId;
    public Vector2 bubblePosition;

    /// <summary>Name of the interface element that the step points at.</summary>
    public string? target;

    public bool showTapToContinue;

    /// <summary>The step waits for this booster to be chosen.</summary>
    public BoosterType boosterId;

    public List<int>? boosterIndexes;

    /// <summary>Explains the goals panel and is closed by a tap.</summary>
    public bool helper;

    /// <summary>Only highlights and explains, and is closed by a tap.</summary>
    public bool soft;

    /// <summary>Shows the mechanic's own tutorial; COLOR stands for none.</summary>
    public LevelData.Mechanics tutorialMechanic;
}
