/*
 * Shows how many supplies the player has and holds back those that have not landed yet.
 * PrepareLinks finds the kitchen, OnUpdate writes the count anew, and AnimateHudMT runs the flight
 * to the icon, during which _arriving lowers the count.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;
using game.events;
using game.events.hub;
using model.config;
using ui.hud;
using ui.shop.rewards;
using views;

namespace ui.events.food;

/// <summary>The supplies of the kitchen. A tap tells where they come from.</summary>
public sealed class FoodCurrencyPanelController : BaseUIController, IRewardFlyTargetProvider, IHaveHudMTElements, IHaveHudMTAnimation
{
    [Bound] Label _count;
    [Bound] Button _button;
    [Bound] Node _icon;

    FoodEventController? _kitchen;

    HudGainFlight? _flight;
    /// <summary>
    /// Supplies in flight; zero when none are.
    /// </summary>
    int _arriving;

    /// <summary>Landing place and start of what is paid.</summary>
    public Node RewardFlyTarget => _icon;

    public (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature) => feature == _kitchen ? (this, 0) : null;

    public async Task AnimateHudMT()
    {
        if (_kitchen?.GetHudGain() is not { } gain) return;
        // Set before the flight starts, so the count does not show the gain too early.
        _arriving = gain.Count;
        _flight = HudGainFlight.Start(gain, _icon);
        // Start may give no flight; then there is nothing to wait for.
        await (_flight?.Landed ?? Task.CompletedTask);
        _arriving = 0;
    }

    public void TimescaleHudMT(float timeScale) => _flight?.SetSpeed(timeScale);
    public Task AfterAnimLogic() => Task.CompletedTask;

    protected override void PrepareLinks()
    {
        _kitchen = SystemController.GameController.Find<FoodEventController>();
        _button.Clicked.Add(() =>
        {
            // No help window is opened while a world scene is still being set up.
            if (SystemController.GameController.WorldScenesController.InstantiateInProgress) return;
            _kitchen?.ReportPlace("how_to_play");
            SystemController.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(Window.FoodEventHelpWindow, new HelpEventWindowParameters(Window.FoodEventHelpWindow));
        });
        ShowCount();
    }

    protected override void OnUpdate() => ShowCount();

    /// <summary>Without what is still on its way.</summary>
    void ShowCount()
    {
        // The larger of the two is taken off, not their sum: with 50 in stock, 8 arriving and 8
        // won, it shows 42 and not 34. When both are back at zero it shows 50.
        if (_kitchen != null) _count.Text = (_kitchen.Data.itemCount - Math.Max(_arriving, _kitchen.WonSupplies)).ToString(CultureInfo.InvariantCulture);
    }
}
