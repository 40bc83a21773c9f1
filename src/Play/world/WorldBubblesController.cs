using System.Collections;
using System.Numerics;
using engine;
using engine.scene;
using engine.tasks;
using engine.ui;
using model.config;
using model.content;
using tutorial;
using views;
using views.kit.fitting;

namespace world;

/// <summary>Lets one character at a time speak over the world, for some seconds or until the player taps.</summary>
public sealed class WorldBubblesController : BaseUIController
{
    const float Duration = 7;

    /// <summary>Above the bar, where presents show their content during a story.</summary>
    static readonly Vector2 RoomForPresents = new(0, 215);

    [Bound] BubblePresenter _bubblePresenter;
    [Bound] Canvas _canvas;

    /// <summary>Called whenever a bubble disappears.</summary>
    public Action? BubbleHidden { get; set; }

    /// <summary>Whether another bubble can replace this one.</summary>
    public bool CanBeInterrupted { get; set; } = true;

    public bool BubbleShowing => _bubblePresenter.BubbleShown;

    public void ShowBubble(BubbleModel bubble, Vector2 position)
    {
        if (!bubble.Interruptible) CanBeInterrupted = false;
        // The last bubble's time must not end this one, even if the player has tapped that bubble away.
        StopRoutines();
        Run(ShowForAWhile(bubble, position));
    }

    public void HideBubble()
    {
        _bubblePresenter.HideBubble().Forget();
        CanBeInterrupted = true;
        BubbleHidden.Tell();
    }

    public void ChangeCanvasOrder(int order) => _canvas.Order = order;

    public override Task Hide()
    {
        CanBeInterrupted = true;
        return base.Hide();
    }

    protected override void OnUpdate()
    {
        if (BubbleShowing && InputManager.GetMouseButtonDown(0)) HideBubble();
    }

    IEnumerator ShowForAWhile(BubbleModel bubble, Vector2 position)
    {
        _bubblePresenter.Node.ActiveSelf = true;
        var room = SystemController.ViewManager.IsShowing(UiPanel.NarrativeCompleteQuest) ? RoomForPresents : Vector2.Zero;
        var place = UIElementSetter.CalcPosition(position + room, _bubblePresenter.Node);
        _bubblePresenter.ShowBubble(place, bubble.LocaleId, bubble.PersonageId, bubble.PrefabName, centerText: false, useAnchors: true, bubble.ToLeft).Forget();
        yield return new Pause(Duration);
        if (BubbleShowing) HideBubble();
    }
}
