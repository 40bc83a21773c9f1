using System.Numerics;
using engine.scene;
using match3.model;
using BoosterType = model.content.boosters.TYPE;

namespace match3.view.effects;

/// <summary>The panel with the goals, as the target of flying icons.</summary>
public interface IGoalPresenters
{
    /// <summary>Returns the position of the goal's icon in the world, or null if the panel does not show this goal.</summary>
    /// <param name="color">The colour, for goals that need pieces of one colour.</param>
    Vector2? GetGoalPresenterCoords(GoalData.GOAL_TYPE goalType, uint color);
}

/// <summary>The panel with the boosters, as the origin of flying ones.</summary>
public interface IBoosterButtons
{
    /// <summary>Returns the position of the booster's button in the world.</summary>
    Vector2 GetBoosterButtonCoords(BoosterType booster);
}

/// <summary>The icon of the active collection, as the target of its piece.</summary>
public interface ICollectionIcon
{
    Node Node { get; }

    /// <summary>Called when the piece has reached the icon.</summary>
    void UpdateVisual();
}
