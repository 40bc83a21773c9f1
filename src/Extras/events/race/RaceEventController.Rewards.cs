/*
 * Hands out the start reward and the prize for a place, and tells other features what to show for
 * the race: the notification badge, the window of a lost level, the HUD gain and the characters'
 * bubbles. The answers depend on Data.raceState and on whether the event has ended. Bubbles for a
 * running or won race also compare Data.players with the snapshot in Data.lastShownPlayers, so
 * positions and state must be updated first, as GetLeaderboard does.
 */
using core;
using engine.tasks;
using hud;
using level.prelose;
using model.config;
using model.content;
using model.events.server;
using rewards;
using views.kit.characters;
using world;

namespace events.race;

/// <summary>The rewards of the race, and its notifications to other features.</summary>
public sealed partial class RaceEventController
{
    const string BoatPicture = "race_prelose_icon";

    static readonly RewardTextType[] Titles = [RewardTextType.FirstPlace, RewardTextType.SecondPlace, RewardTextType.ThirdPlace];

    /// <summary>
    /// A waiting prize counts as 1. It is reported as Open until the main window has loaded its
    /// board and set openStateShown, then as Reward. StartRace clears that flag.
    /// </summary>
    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        if (!IsOnline) return NotificatorState.Disabled;
        if (Data.raceState != RaceState.Reward) return IsWaiting || CheckEventEnd() ? NotificatorState.ActivityBig : NotificatorState.Disabled;
        count = 1;
        return Data.openStateShown ? NotificatorState.Reward : NotificatorState.Open;
    }

    public PreloseProgress PreloseProgress => PreloseProgress.Race;
    public bool CanShowPreloseRegularPoint() => !CheckEventEnd() && !OnPause() && Data.raceState == RaceState.Race;

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) =>
        new(BoatPicture, "", LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_races"));

    /// <summary>
    /// A level won during a race sets _hasProgress. The reset below or the next level scene clears
    /// it.
    /// </summary>
    public bool MeetsHudMTConditions() => _hasProgress && !CheckEventEnd();
    public void ResetHudMTConditions() => _hasProgress = false;
    public HudGain GetHudGain() => new(BoatPicture, Proto.ResourceGroup, 1);

    /// <summary>Gives the reward for the first race, once per event.</summary>
    void GiveStartReward()
    {
        if (Data.startRewardGet || Proto.startReward is not { } reward) return;
        Data.startRewardGet = true;
        GiveStartReward(reward, "race", RewardTextType.EventStarted);
    }

    /// <summary>
    /// Places count from zero: 2 takes the last title, 3 gets the general one. The server is told
    /// before the reward is looked up, so a place without a prize still completes the event.
    /// </summary>
    void GiveReward(int place)
    {
        Requests.CompleteEvent(Data.ServerName, Data.SessionId, -1, -1).Forget();
        if (GetReward(place)?.rewardModel is not { } reward) return;
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter
            {
                PresentType = PresentType.Present_3, RewardModel = reward, RewardSource = RewardSource.REWARD,
                RewardTextType = place < Titles.Length ? Titles[place] : RewardTextType.Reward,
                AdditionalDescription = place < 2 ? LocalizationManager.GetTranslation($"reward_race_text_bottom_{place + 1}st") : "",
                RewardsWindowVFXTypes = place < 2 ? [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti] : [RewardsWindowVFXType.FireworksSingle],
                RewardCharactersParameters = [new(SkeletonCharAssetsData.VozezaRewardCharacterAsset, CharacterPlacement.Left)],
            },
            needWindow: true, new RewardStatisticData("race", Proto.Id), withHideWindow: Views.GetCurrentWindow());
    }

    /// <summary>Lets characters comment on changes since the last level.</summary>
    void CheckNotifBubble()
    {
        // Set even when offline, so the callers don't try again until the next level scene clears
        // it.
        _bubblesChosen = true;
        if (IsOnline) Features.Get<BubblesController>().AddNotificationBubble(ChooseBubbles().SelectMany(GetBubbleNotification));
    }

    IEnumerable<BubbleNotificationType> ChooseBubbles()
    {
        if (IsWaiting) yield return BubbleNotificationType.RaceNotRunning;
        if (IsWaiting || User is not { } now || Data.lastShownPlayers.Find(static racer => racer.God) is not { } before) yield break;
        var (boats, earlier) = (Data.players, Data.lastShownPlayers);
        int left = Proto.maxScore - now.Score;
        if (now.Index == 0 && before.Index != 0) yield return BubbleNotificationType.Lead;
        if (Data.raceState == RaceState.Reward) yield return BubbleNotificationType.RewardWaiting;
        if (left == 1) yield return BubbleNotificationType.Left1Level;
        if (left == 2) yield return BubbleNotificationType.Left2Level;
        // The comparisons below need an unchanged place and a second racer in both lists.
        if (now.Index != before.Index || boats.Count < 2 || earlier.Count < 2) yield break;
        // Example: the leader was ahead 5 to 4 and is now ahead 7 to 5.
        if (now.Index == 1 && earlier[0].Score == before.Score + 1 && boats[0].Score >= now.Score + 2) yield return BubbleNotificationType.FallBehind;
        // Example: the player led 6 to 4 and now leads only 7 to 6.
        if (now.Index == 0 && before.Score >= earlier[1].Score + 2 && now.Score == boats[1].Score + 1) yield return BubbleNotificationType.Overtake;
    }
}
