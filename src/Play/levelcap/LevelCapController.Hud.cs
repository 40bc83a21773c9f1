/*
 * Supplies the bottom bar with the cup button, its badge and the crown gained by a win. CountLevel
 * sets _hasNewCrown when a win still brings a crown, and it stays set until ResetHudMTConditions.
 * The badge is worked out from the run and the loaded standings.
 */
using core;
using hud;
using model.config;
using views.kit.badges;

namespace levelcap;

/// <summary>The cup in the bottom bar, with the player's place.</summary>
partial class LevelCapController : IHaveHudBottomButton, IRemainingTimeProvider, INotificatorStateProvider, IOpenedByIcon, IHudMTController
{
    bool _hasNewCrown;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public HudButton HudButton => HudButton.LevelCap;
    public ShowButton CanShowButton() => new(Views.CurrentScene == Scene.LevelCap, nameof(UiPanel.LevelCapIcon), ResourceGroup.expansion_21_levelcap_gui);

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        // No badge while the run lasts: it appears once the run has stopped but its session is
        // still kept, so the result is waiting.
        if (!IsOnline || CheckLevelCapEnd() || IsRunning() || Player is not { } player) return NotificatorState.Disabled;
        if (GetRewardByPos(player.Index) == null) return NotificatorState.ActivityBig;
        count = 1;
        return NotificatorState.Reward;
    }

    public void OpenByIcon() => Views.Show(Window.LevelCapLeaderboard);

    public bool MeetsHudMTConditions() => _hasNewCrown;
    public void ResetHudMTConditions() => _hasNewCrown = false;
    public HudGain GetHudGain() => new("won-crown", ResourceGroup.gui, 1);
}
