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

    /// <summary>The game adds a step of its own after every authored one.</summary>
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

    /// <summary>Name of the interface element to which the step points.</summary>
    public string? target;

    public bool showTapToContinue;

    /// <summary>The booster that the player must choose to continue.</summary>
    public BoosterType boosterId;

    public List<int>? boosterIndexes;

    /// <summary>Whether it explains the goals and is closed by a tap.</summary>
    public bool helper;

    /// <summary>Whether it only highlights and explains something, and is closed by a tap.</summary>
    public bool soft;

    /// <summary>The mechanic whose own tutorial is shown; COLOR for none.</summary>
    public LevelData.Mechanics tutorialMechanic;

    /// <summary>The special that the step teaches. Players who have made one skip the step. COLOR for none.</summary>
    public GameFieldChipData.TYPE newSpecial;

    /// <summary>The special that the player must have made to see the step; COLOR for none.</summary>
    public GameFieldChipData.TYPE knownSpecial;

    /// <summary>Whether the step is for a player who has made these specials.</summary>
    public bool IsFor(ICollection<GameFieldChipData.TYPE> madeSpecials) =>
        !madeSpecials.Contains(newSpecial) && (knownSpecial == GameFieldChipData.TYPE.COLOR || madeSpecials.Contains(knownSpecial));
}
