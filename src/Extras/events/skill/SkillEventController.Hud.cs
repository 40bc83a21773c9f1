/*
 * Decides what the tower's icon shows outside the tower window, and picks the character's remark
 * for a moment of the climb. The answers are worked out on request from Data, OpenState and Proto;
 * winning and losing levels changes Data and OpenState elsewhere in the controller. The two
 * NeedToShow flags link both sides: a climb or a fall sets one, and ResetHudMTConditions clears
 * them.
 */
using core;
using engine;
using hud;
using level.prelose;
using model.config;
using model.events.local;
using views.kit.badges;

namespace events.skill;

/// <summary>The tower's icon in the world, and the player's remarks in the tower.</summary>
partial class SkillEventController : IOpenedByIcon, INotificatorStateProvider, IHudMTController, IPreloseStrikePointProvider, IPrelosePointUniqueKeyProvider
{
    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    /// <summary>Shown when one more loss would make the player fall.</summary>
    public PreloseStrike PreloseStrike => PreloseStrike.SkillEvent;

    public string GetKey() => "SkillEvent";

    public void OpenByIcon()
    {
        // Sent before the pause check, so a tap counts even when no window opens.
        SendStatistic("skill_event", "icon", isUnlocked: 1);
        if (!OnPause()) Views.Show(StartTutorialStep < 0 ? Proto.MainWindow : Window.SkillEventSplashScreen);
    }

    public NotificatorState GetNotificatorState(out int count)
    {
        // A newly reached chest shows the open badge without a number. Once the tower window has
        // cleared OpenState, two unopened chests give a reward badge with 2.
        count = OpenState.Value ? 0 : GetClaimable().Count();
        return OpenState.Value ? NotificatorState.Open
            : count > 0 ? NotificatorState.Reward
            : Data.startAutoshown == AutoshowState.Requested || Data.failAutoshown == AutoshowState.Requested ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    public bool MeetsHudMTConditions() => Data.NeedToShowIncreaseMT || Data.NeedToShowDecreaseMT;
    public void ResetHudMTConditions() => Data.NeedToShowIncreaseMT = Data.NeedToShowDecreaseMT = false;
    /// <summary>
    /// A fall also meets the conditions above, but brings no gain.
    /// </summary>
    public HudGain? GetHudGain() => Data.NeedToShowIncreaseMT ? new HudGain("prelose_skillevent_tower_icon", Proto.ResourceGroup, 1) : null;

    /// <summary>Hidden next to challenges, which do not count for the tower.</summary>
    protected override HudIcon? CreateHudIcon() => Views.CurrentScene == Scene.Match3 && _levels.IsChallenge() ? null : base.CreateHudIcon();

    /// <summary>
    /// FailLevel subtracts first and lets the player fall at 0, so only a count of 1 means that the
    /// next loss hurts. Safe floors and the top are left out because losses there have no effect.
    /// </summary>
    public bool CanShowPreloseStrikePoint() => !OnPause() && !CheckTimesUp() && Data.freeReviveCount == 1 && !ReachedMaxLevel()
        && !Proto.Levels[Data.completedLevelCount].IsCheckPoint && !_levels.IsChallenge() && !IsLossFree;

    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) => new("prelose_skillevent_tower_icon", "",
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_skill_floor"), PrelosePointPenaltyIconType.DownArrow);

    /// <summary>Returns the remark for a moment, or an empty text.</summary>
    public string GetCurrentSpeechBubble(SkillEventSpeechBubbleCondition condition)
    {
        var said = condition switch
        {
            SkillEventSpeechBubbleCondition.StartTower => Proto.StartTowerBubble,
            SkillEventSpeechBubbleCondition.FirstFloorComplete => Proto.FirstFloorCompleteBubble,
            SkillEventSpeechBubbleCondition.LastFloorComplete => Proto.LastFloorCompleteBubble,
            SkillEventSpeechBubbleCondition.PreLastFloorComplete => Proto.PreLastFloorCompleteBubble,
            SkillEventSpeechBubbleCondition.TowerFail => Proto.FailTowerBubble,
            SkillEventSpeechBubbleCondition.LoseLevel => Proto.LoseLifeBubble,
            _ => Proto.FloorCompleteBubble,
        };
        // Picks one remark at random. The window says nothing for an empty text.
        return said.Count == 0 ? "" : LocalizationManager.GetTranslation(said[Engine.Current.Random.Next(said.Count)]);
    }
}
