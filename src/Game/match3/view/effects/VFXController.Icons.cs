using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using match3.model;
using model.config;
using static match3.model.GoalData;

namespace match3.view.effects;

/// <summary>Icons of what is collected, and where they fly.</summary>
partial class VFXController
{
    [Bound] Dictionary<GOAL_TYPE, Sprite> _goalIcons;

    /// <summary>By piece colour: as a goal shows them, and as they lie on the board.</summary>
    [Bound] Dictionary<ChipColorType, Sprite> _colorIcons, _cocktailIcons;

    /// <summary>The photos that a camera takes, by their numbers.</summary>
    [Bound] Dictionary<int, Sprite> _cameraIcons;
    [Bound] Dictionary<GameFieldChipData.TYPE, Sprite> _specChipIcons;
    [Bound] Sprite _goldMulti, _popcornBagSprite, _popcornSeedSprite;

    /// <summary>The frame and place that an icon left last.</summary>
    (long Frame, Vector2 Place) _departure;

    /// <summary>Where the goal is shown; the middle of the world while it is not.</summary>
    Vector2 GetTargetPosition(GOAL_TYPE goalType, uint color) =>
        SystemController.ViewManager.Get<IGoalPresenters>(UiPanel.Match3GoalsPanel)?.GetGoalPresenterCoords(goalType, color) ?? Vector2.Zero;

    Sprite? GetColorIcon(uint color) => _colorIcons.GetValueOrDefault((ChipColorType)color);

    Sprite? GetGoalSprite(GOAL_TYPE goalType, uint color) => goalType switch
    {
        GOAL_TYPE.COLOR => GetColorIcon(color),
        GOAL_TYPE.CAMERA => _cameraIcons.GetValueOrDefault((int)color),
        GOAL_TYPE.COCKTAIL => _cocktailIcons.GetValueOrDefault((ChipColorType)color),
        _ => _goalIcons.GetValueOrDefault(goalType),
    };

    /// <summary>An icon at a place of the board, in front of those that were taken after it.</summary>
    GoalIconController TakeGoalIcon(Sprite? sprite, Vector2 position)
    {
        var icon = Pools.GoalIcons.Take()!;
        icon.SetSprite(sprite, sprite);
        icon.SetSortingOrder(SORTING_SUB_LAYER.Goal + Pools.GoalIcons.IdleCount);
        icon.Node.LocalPosition = position;
        icon.Node.ActiveSelf = true;
        // Icons that leave together cast one shadow.
        var departure = (Engine.Current.Clock.Frame, position);
        icon.Shadow.Node.ActiveSelf = departure != _departure;
        _departure = departure;
        return icon;
    }

    /// <summary>A plain icon that slides from one place of the board to another, below the pieces that are there.</summary>
    WorldSprite SendIcon(Sprite? sprite, Vector2 from, Vector2 to, float duration)
    {
        var icon = Pools.Icons.Take()!;
        icon.Sprite = sprite;
        icon.SortingLayer = nameof(SORTING_LAYER_NAME.Gamefield);
        icon.SortingOrder = SORTING_SUB_LAYER.SF_Create;
        icon.Node.LocalPosition = from;
        icon.Node.ActiveSelf = true;
        icon.Node.TweenLocal(to, duration).WithEase(Ease.Linear);
        return icon;
    }

    /// <summary>Lifts an icon off its place of the board and flies it to a place of the world.</summary>
    void Fly(GoalIconController icon, Vector2 to, float duration, float startScale, float middleScale, float endScale, bool reverse) =>
        _animators.Add(new FlyAnimator(icon.Node, icon.Shadow, to, duration)
        {
            StartScale = startScale, MiddleScale = middleScale, EndScale = endScale, Reverse = reverse,
        });
}
