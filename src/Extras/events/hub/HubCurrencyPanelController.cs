/*
 * Shows the item count of the event that owns the current scene, and holds back those not yet
 * landed. AnimateHudMT sets _arriving, starts the flight and clears the number on landing, while
 * ShowCount rereads everything on each update. If the scene's event has no items, the label is
 * left alone and taps do nothing.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using hud;
using rewards;
using tutorial;
using views;
using world;

namespace events.hub;

/// <summary>The currency of the scene's event. A tap explains where it comes from.</summary>
public sealed class HubCurrencyPanelController : BaseUIController, IRewardFlyTargetProvider, IHaveHudMTElements, IHaveHudMTAnimation
{
    [Bound] Label _count;
    [Bound] Button _button;
    [Bound] Node _icon;

    IHaveHubItems? _event;
    HudGainFlight? _flight;
    /// <summary>
    /// Items in the current flight, or 0 when none is under way.
    /// </summary>
    int _arriving;

    /// <summary>Target for new items, and origin of those that are spent.</summary>
    public Node RewardFlyTarget => _icon;

    public (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature) => feature == _event ? (this, 0) : null;

    public async Task AnimateHudMT()
    {
        if (_event?.GetHudGain() is not { } gain) return;
        _arriving = gain.Count;
        _flight = HudGainFlight.Start(gain, _icon);
        // Start may return no flight, in which case the items count as landed at once.
        await (_flight?.Landed ?? Task.CompletedTask);
        _arriving = 0;
    }

    public void TimescaleHudMT(float timeScale) => _flight?.SetSpeed(timeScale);
    public Task AfterAnimLogic() => Task.CompletedTask;

    protected override void PrepareLinks()
    {
        _event = Features.Get<HubEventsController>().GetEventOf(SystemController.ViewManager.CurrentScene) as IHaveHubItems;
        _button.Clicked.Add(() =>
        {
            if (_event == null || Features.Get<WorldScenesController>().InstantiateInProgress) return;
            _event.ReportPlace("how_to_play");
            SystemController.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
                _event.HelpWindow, new HelpEventWindowParameters(_event.HelpWindow));
        });
        ShowCount();
    }

    protected override void OnUpdate() => ShowCount();

    /// <summary>Excludes items that are still flying.</summary>
    void ShowCount()
    {
        // Both numbers describe the same items, so the larger is subtracted, not the sum. With 50
        // items of which 10 were won, 40 is shown, and still is if WonItems drops to 0 during the
        // flight. Landing then gives 50.
        if (_event != null) _count.Text = (_event.ItemCount - Math.Max(_arriving, _event.WonItems)).ToString(CultureInfo.InvariantCulture);
    }
}
