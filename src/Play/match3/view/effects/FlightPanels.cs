using System.Numerics;
using engine.scene;
using match3.model;
using BoosterType = model.content.boosters.TYPE;

namespace match3.view.effects;

/// <summary>The panel with the goals, as what flies there sees it.</summary>
public interface IGoalPresenters
{
    /// <summary>The place of the goal's icon in the world; null if the panel does not show this goal.</summary>
    /// <param name="color">Of a goal that asks for pieces of one colour.</param>
    Vector2? GetGoalPresenterCoords(GoalData.GOAL_TYPE goalType, uint color);
}

/// <summary>The panel with the boosters, as what flies from there sees it.</summary>
public interface IBoosterButtons
{
    /// <summary>Where the booster's button stands in the world.</summary>
    Vector2 GetBoosterButtonCoords(BoosterType booster);
}

/// <summary>The icon of the running collection, as its piece sees it.</summary>
public interface ICollectionIcon
{
    Node Node { get; }

    /// <summary>Called when the piece has arrived at the icon.</summary>
    void UpdateVisual();
}
