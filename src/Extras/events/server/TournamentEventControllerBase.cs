using core;
using model.config;
using model.content;
using model.events.server;
using model.user;
using popups;
using rewards;
using world;

namespace events.server;

/// <summary>The base class of tournaments and shorter competitions, with a reward for the first points and characters who comment on the board.</summary>
public abstract class TournamentEventControllerBase<TData, TModel>(TModel proto) : CompetitionEventControllerBase<TData, TModel>(proto)
    where TData : TournamentEventDataBase<TModel> where TModel : TournamentEventModelBase
{
    /// <summary>Changes below this row are not commented on.</summary>
    const int LastWatchedRow = 7;

    bool _seenEventEndedWindow, _rewardsSeen;

    /// <summary>Distance in points at which the next player is mentioned.</summary>
    protected virtual int OvertakeScore => 0;

    public override void SetSeen()
    {
        _rewardsSeen |= HasUnseenRewards;
        base.SetSeen();
        if (!CheckEventEnd()) return;
        HasUnseenRewards = false;
        _seenEventEndedWindow = true;
    }

    public override NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        if (!IsOnline) return NotificatorState.Disabled;
        if (ActionSystemController.HasAction(PreviewPriority) || !Data.mainWindowShown && Data.receivedAnyScore) return NotificatorState.ActivityBig;
        if (!CheckEventEnd() || _seenEventEndedWindow) return NotificatorState.Disabled;
        if (Prize == null) return NotificatorState.ActivityBig;
        count = 1;
        HasUnseenRewards = !_rewardsSeen;
        return _rewardsSeen ? NotificatorState.Reward : NotificatorState.Open;
    }

    protected override bool NeedToShowMainWindow() => Data.receivedAnyScore;

    /// <summary>Starts at 0 on the server, and gives the reward for taking part.</summary>
    protected override void OnFirstScore()
    {
        base.OnFirstScore();
        // Players who already have points only lost their record, for example because the computer's clock was wrong for a while.
        Data.needsReset = Data.startRewardWaits = User is not { Score: > 0 };
    }

    protected override async Task<bool> SendProgress(int scores, string reportId)
    {
        if (Data.needsReset && !await Requests.ResetEvent(Data.ServerName, Data.SessionId)) return false;
        Data.needsReset = false;
        return await base.SendProgress(scores, reportId);
    }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        if (Data.startRewardWaits && scene != Scene.Match3)
            ActionSystemController.AddAction(Priority.ShowTournamentStartReward, _ => ShowStartReward(), blockByLimit: false);
    }

    protected override void Finish()
    {
        // The event may end before the player returns from the first level that counts.
        ShowStartReward();
        base.Finish();
    }

    protected override IReadOnlyList<RewardsWindowVFXType> GetRewardsWindowVFXTypes(int place) => place switch
    {
        0 or 1 => [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti],
        2 => [RewardsWindowVFXType.FireworksSingle],
        _ => [],
    };

    protected override void CheckNotify()
    {
        BubbleNotification[] bubbles = [.. ChooseRemarks()];
        // Only comment once per level.
        Data.oldPlayers = [];
        Features.Get<BubblesController>().AddNotificationBubble(bubbles);
    }

    /// <summary>Returns possible remarks, based on the player's place now and before the level.</summary>
    protected virtual IEnumerable<BubbleNotification> ChooseRemarks() => ChooseBubbles().SelectMany(GetBubbleNotification);

    void ShowStartReward()
    {
        if (!Data.startRewardWaits) return;
        Data.startRewardWaits = false;
        if (Proto.startReward is not { } reward) return;
        if (IsOver)
        {
            // It is too late for a welcome, but the player keeps the reward.
            Features.Get<RewardController>().ApplyReward(reward, RewardSource.REWARD, new RewardStatisticData("tournament", Proto.Id), forceRelease: true);
            return;
        }
        string thanks = LocalizationManager.GetTranslation("EventStartLives").Replace("{0}", LocalizationManager.GetTranslation(TitleTerm));
        GiveStartReward(reward, "tournament", RewardTextType.Reward, thanks);
    }

    IEnumerable<BubbleNotificationType> ChooseBubbles()
    {
        if (User is not { } now || Data.oldPlayers.Find(static player => player.God) is not { } before) yield break;
        if (now.Index == 0 && before.Index != 0) yield return BubbleNotificationType.Lead;
        if (before.Index == 0 && now.Index != 0) yield return BubbleNotificationType.LossLead;
        if (before.Index > LastWatchedRow) yield break;
        if (before.Index != 0 && now.Index > before.Index) yield return BubbleNotificationType.PrizeOvertaken;
        if (now.Index == before.Index && IsFollowed(now)) yield return BubbleNotificationType.Overtake;
    }

    /// <summary>Whether the next player has come close while the player was away.</summary>
    bool IsFollowed(LeaderboardPlayer user) =>
        user.Index + 1 < Math.Min(Data.players.Count, Data.oldPlayers.Count)
        && user.Score - Data.oldPlayers[user.Index + 1].Score >= OvertakeScore
        && user.Score - Data.players[user.Index + 1].Score <= OvertakeScore;
}
