using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.events.hub;
using rewards;
using views;

namespace events.hub;

/// <summary>The player's keys, without those that are still flying to the counter. A tap explains where they come from.</summary>
public sealed class EventKeysPanel : BaseUIController, IRewardFlyTargetProvider, ITutorialWindowTarget
{
    [Bound] Label _value;
    [Bound] Button _button;
    [Bound] Node _keyIcon;

    /// <summary>Origin of keys that are spent.</summary>
    public Node KeyIcon => _keyIcon;

    public Node RewardFlyTarget => _keyIcon;

    static HubKeysData Keys => SystemController.User.HubEvents.keysData;

    /// <summary>Returns the whole panel for every name.</summary>
    public Node? GetTutorialElement(string elementName) => Node;

    protected override void PrepareLinks()
    {
        _button.Clicked.Add(static () =>
        {
            HubEventsController.Report(SystemController.ViewManager.Get<EventHubWindowController>(Window.EventHubWindow)?.ShownCard, "keys");
            SystemController.ViewManager.Show<NotEnoughKeysWindowController, string>(
                Window.NotEnoughKeysWindow, "EventHub_KeysWindow_Title", withHide: Window.EventHubWindow);
        });
        Keys.ViewAmountChanged += ShowValue;
        ShowValue();
    }

    protected override void OnDestroy() => Keys.ViewAmountChanged -= ShowValue;

    void ShowValue(int old = 0, int now = 0) => _value.Text = Keys.GetViewValue().ToString(CultureInfo.InvariantCulture);
}
