/*
 * Serves as a template and as the living icon: Clone copies the node and hands the copy its event
 * record, its order and its panel. From then on OnUpdate refreshes the time left and the badge.
 * Once no time is left and the meta scene is showing, the icon leaves the panel, plays its hide
 * animation and destroys its node. Derived classes say what a tap does.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using game.events;
using model.events.local;
using views;
using views.kit.badges;

namespace ui.hud;

/// <summary>The icon of an event, with the time that it has left. It goes with the event.</summary>
public abstract class EventIconPresenter : BaseUIController
{
    const float HideTime = 0.3f;

    [Bound] Label _timer;
    [Bound] Notificator _notificator;
    [Bound] Button _trigger;
    EventsIconsPanelController? _iconParent;

    /// <summary>Its place among the others.</summary>
    public int Index { get; private set; }

    /// <summary>
    /// Set by Clone; Controller cannot be read before that.
    /// </summary>
    public IActiveLocalEvent ActiveLocalEventData { get; private set; } = null!;

    /// <summary>Null once the event is over.</summary>
    protected IEventController? Controller => SystemController.GameController.LocalEventsController.GetEventControllerById(ActiveLocalEventData.GetProto()?.Id ?? "");

    /// <summary>An icon like this one.</summary>
    public EventIconPresenter Clone(Node parent, IActiveLocalEvent record, int index, EventsIconsPanelController iconParent)
    {
        var copy = Node.Clone(parent).Require<EventIconPresenter>();
        (copy.ActiveLocalEventData, copy.Index, copy._iconParent) = (record, index, iconParent);
        // Has to follow the assignment above, because Controller finds the event through the
        // record.
        copy.UpdateNotificatorState();
        return copy;
    }

    protected abstract void OnClick();

    protected override void PrepareLinks() => _trigger.Clicked.Add(OnClick);

    protected override void OnUpdate()
    {
        // A missing controller, or one that tells no time, gives 0 and so counts as over.
        long left = (Controller as IRemainingTimeProvider)?.GetRemainingTime() ?? 0;
        _timer.Text = left > 0 ? TimeUtility.FormatMillisecondsToTwoTimeValues(left, withNullValue: true) : ScriptLocalization.EventTimerEnd;
        UpdateNotificatorState();
        // HideInProcess keeps later updates from starting the removal again while the icon
        // shrinks.
        if (left <= 0 && !HideInProcess && SystemController.ViewManager.CurrentSceneIsMeta) HideIcon().Forget();
    }

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, Node.TweenScale(0, HideTime).WithEase(Ease.InBack));

    async Task HideIcon()
    {
        // Taken off the list first, so that the panel no longer finds this icon by name while it
        // is still shrinking.
        _iconParent?.RemoveIcon(this);
        await Hide();
        // The node may already be gone by the time the hiding is done.
        if (Exists) Node.Destroy();
    }

    void UpdateNotificatorState()
    {
        if (Controller is not INotificatorStateProvider provider) return;
        var state = provider.GetNotificatorState(out int count);
        // Both must match for the update to be skipped. The provider's memory catches a count
        // going from 2 to 3 in the same state, and the badge's own state catches a new icon that
        // has not been set yet.
        if (_notificator.NotificatorState == state && provider.PreviousNotificatorState == (state, count)) return;
        _notificator.SetNotificatorState(state, count);
        provider.PreviousNotificatorState = (state, count);
    }
}
