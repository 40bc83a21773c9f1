/*
 * Derives the button and its badge from the statuses of the running hub events, which are read
 * anew on each request. Separately, it adds up keys won in levels by listening to the key balance
 * from construction to Dispose. The HUD reads that sum as a gain and clears it through
 * ResetHudMTConditions.
 */
using analytics;
using core;
using hud;
using model.config;
using model.events;
using model.events.hub;
using views.kit.badges;

namespace events.hub;

/// <summary>The button of the hub, and its announcement before that.</summary>
public sealed class HubButtonController : BaseController, IHaveHudBottomButton, IOpenedByIcon, INotificatorStateProvider, IHudMTController, IDisposable
{
    readonly HubKeysData _keys = SystemController.User.HubEvents.keysData;
    int _wonKeys;

    public HubButtonController() => _keys.AmountChanged += CountWonKeys;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    static IEnumerable<HubStatus> States =>
        Features.Get<HubEventsController>().ActiveEvents.Values.OfType<IHubEventController>().Select(static running => running.Status);

    public HudButton HudButton => HudButton.Hub;
    /// <summary>
    /// One running event is enough for the button. Before that, the announcement decides what is
    /// shown.
    /// </summary>
    public ShowButton CanShowButton() =>
        States.Any() ? new ShowButton(true, "EventHubHudButton", ResourceGroup.expansion_20_eventhub)
        : Features.Get<LocalEventsAnnounceController>().GetAnnouncement(AnnounceEntity.HubEvents);

    public bool MeetsHudMTConditions() => _wonKeys > 0;
    public void ResetHudMTConditions() => _wonKeys = 0;
    public HudGain? GetHudGain() => new("key", ResourceGroup.gui, _wonKeys);

    public void Dispose() => _keys.AmountChanged -= CountWonKeys;

    public void OpenByIcon()
    {
        StatisticController.SendActionsEvent("new_hub", "icon");
        SystemController.ViewManager.Show(Window.EventHubWindow);
    }

    /// <summary>Returns the number of episodes that can be unlocked, or else the number of active events.</summary>
    public NotificatorState GetNotificatorState(out int count)
    {
        // Unlockable episodes take precedence: two of them and one active event give 2 with
        // Reward, while one new and one active event give 2 with ActivityBig.
        count = States.Count(static status => status == HubStatus.CanBeUnlocked);
        if (count > 0) return NotificatorState.Reward;
        count = States.Count(static status => status is HubStatus.NotEnoughKeys or HubStatus.New or HubStatus.Active);
        return count > 0 ? NotificatorState.ActivityBig : NotificatorState.Disabled;
    }

    void CountWonKeys(int old, int now)
    {
        // Counts only increases during a level, so keys spent or received elsewhere do not appear
        // as won. A change from 5 to 7 adds 2.
        if (now > old && SystemController.ViewManager.CurrentScene == Scene.Match3) _wonKeys += now - old;
    }
}
