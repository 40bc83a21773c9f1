using analytics;
using core;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;
using model.events.server;
using model.user;
using popups;
using rewards;
using views.kit.progress;

namespace events.clanevents;

/// <summary>
/// The base class of events in which a clan reaches stages together. Players who have contributed can take the reward of each stage, and at the end
/// there is a prize for their place in the clan.
/// </summary>
public abstract class IntraClanController<TData, TModel>(TModel proto) : ClanEventController<TData, TModel>(proto),
    IIntraClanController, IPreloseRegularPointProvider, IPreloseWinPointProvider, IHaveMultiplyRewards
    where TData : ClanEventData<TModel> where TModel : ClanEventModel
{
    /// <summary>The packages for the rewards of the stages, in the window of a lost level.</summary>
    static readonly string[] Boxes = ["prelose_reward_box_purple", "prelose_reward_box_blue", "prelose_reward_box_green"];

    public override bool InvitesToBoard => true;
    public IReadOnlyList<LeaderboardEventReward> Stages => Proto.StageRewards;

    /// <summary>Clans with few players have no prizes for places.</summary>
    public override IReadOnlyList<LeaderboardEventReward> PlaceRewards => Data.players.Count > Proto.MinPlayersForSelfReward ? base.PlaceRewards : [];

    public bool HasHelped => Data.receivedAnyScore;
    public bool ArePresentsTold { get; set; }
    public int ClanScore { get; private set; }
    public float ShownProgress { get => SliderAnimationSaver.GetOldValue(Kind); set => SliderAnimationSaver.SaveValue(Kind, value); }
    string IPreloseWinPointProvider.StatisticName => Proto.Id;

    protected abstract Priority ShowWindowAgainPriority { get; }
    protected override string IconStatisticAction => "icon";

    /// <summary>Returns the picture of the collected items, for the window of a lost level.</summary>
    protected abstract string GetPreloseSprite(int levelDifficulty);
    protected abstract string PreloseOpLocalizationKey { get; }
    protected abstract string PreloseWpLocalizationKey { get; }
    protected abstract string MultiplyIcon { get; }

    public override RewardModel? FinalReward
    {
        get
        {
            if (!Data.receivedAnyScore) return null;
            List<IReward> rewards = [.. base.FinalReward?.rewards ?? [], .. GetOpenStages().SelectMany(stage => Stages[stage].rewardModel?.rewards ?? [])];
            return rewards.Count == 0 ? null : new RewardModel { id = Proto.Id, rewards = rewards };
        }
    }

    bool IsComplete => Stages.All(stage => stage.min <= ClanScore);

    int LevelScore => GetReachedRewardCount() * GetMultiplier();

    public override bool WaitsForResult => Data.mainWindowShown && Data.rewardsIndexesGet.Count == Stages.Count;

    /// <summary>For members who have helped, the event is also over when the clan has reached everything.</summary>
    public override bool CheckEventEnd() => base.CheckEventEnd() || Data.receivedAnyScore && IsComplete;

    public bool IsTaken(int stage) => Data.rewardsIndexesGet.Contains(stage);
    public bool CanBeTaken(int stage) => Data.receivedAnyScore && Stages[stage].min <= ClanScore && !IsTaken(stage);

    public async Task<bool> AchieveRewards(int stage, Func<Task>? opening = null)
    {
        if (!CanBeTaken(stage)) return true;
        int mask = Data.rewardsIndexesGet.Append(stage).Aggregate(0, static (mask, taken) => BitwiseUtility.WriteBit(mask, taken, true));
        if (!await Requests.AchieveReward(Data.ServerName, Data.SessionId, mask)) return false;
        if (opening != null) await opening();
        if (!CanBeTaken(stage)) return true;
        Data.rewardsIndexesGet.Add(stage);
        // The window opens again while there are more.
        if (Stages[stage].rewardModel is { } reward) GiveReward(reward, place: -1, CountWaiting() > 0 ? MainWindow : Window.Empty);
        SaveData();
        return true;
    }

    public override void SetSeen()
    {
        base.SetSeen();
        ActionSystemController.RemoveAction(ShowWindowAgainPriority);
    }

    /// <summary>Includes the remaining rewards of the stages.</summary>
    public override void Settle()
    {
        if (IsSettled) return;
        int[] stages = [.. GetOpenStages()];
        base.Settle();
        Data.rewardsIndexesGet.AddRange(stages);
    }

    public override async Task GetLeaderboard()
    {
        await base.GetLeaderboard();
        if (!Data.receivedAnyScore && Array.Find(Data.EventBoard ?? [], static row => row.god) is { } own)
        {
            // The player may have contributed on another device.
            Data.receivedAnyScore = own.score > 0;
            if (Data.receivedAnyScore) SetInvited();
            Data.rewardsIndexesGet = [.. Enumerable.Range(0, Stages.Count).Where(stage => BitwiseUtility.ReadBit(own.achieved_reward, stage))];
        }
        // When the clan has reached everything, what the other members still collect changes nothing.
        IsDecided = KnowsMembers && (IsDecided || Data.receivedAnyScore && IsComplete);
    }

    public override NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        if (!IsOnline) return NotificatorState.Disabled;
        if (!Data.mainWindowShown) return NotificatorState.ActivityBig;
        count = CountWaiting();
        if (count == 0) return NotificatorState.Disabled;
        CurrentRewards = count;
        HasUnseenRewards = CurrentRewards > SeenRewards;
        return HasUnseenRewards ? NotificatorState.Open : NotificatorState.Reward;
    }

    /// <summary>Includes the level with which the clan has reached everything.</summary>
    public override bool MeetsHudMTConditions() => GetRemainingTime() >= 0 && Data.lastLevelCollectedGoals > 0;

    public override HudGain GetHudGain() =>
        new(GetPreloseSprite(SystemController.User.PreviousLevelDifficult), Proto.ResourceGroup, Data.lastLevelCollectedGoals);

    public MultiplyRewardItem? GetMultiplyRewardItem() => IsCounting && !IsComplete ? new MultiplyRewardItem(MultiplyIcon, Proto.ResourceGroup) : null;

    public abstract PreloseProgress PreloseProgress { get; }
    public bool CanShowPreloseRegularPoint() => IsCounting && !IsComplete && GetReachedRewardCount() > 0;

    public virtual PrelosePointData GetPreloseRegularPointData(int levelDifficulty) =>
        new(GetPreloseSprite(levelDifficulty), LocalizationManager.FormatNumber(LevelScore), LocalizationManager.GetTranslation(PreloseOpLocalizationKey));

    /// <summary>Whether the level would bring the clan to another stage.</summary>
    public bool CanShowPreloseWinPoint() => CanShowPreloseRegularPoint() && GetStage(ClanScore + LevelScore) > GetStage(ClanScore);

    public PreloseWinPointData GetPreloseWinPointData()
    {
        int stage = GetStage(ClanScore + LevelScore);
        return new PreloseWinPointData(GetPreloseSprite(0), LevelScore, LocalizationManager.GetTranslation(PreloseWpLocalizationKey),
            Stages[stage].rewardModel ?? new RewardModel(), Boxes[Math.Min(stage, Boxes.Length - 1)]);
    }

    /// <summary>Includes the clan, its score and the remaining stages.</summary>
    public override void SendStatistic(string name, string action, int value = -1, string state = "", LeaderboardPlayer? about = null)
    {
        var (clan, row) = (SystemController.User.clansData, about ?? User);
        StatisticController.SendActionsEvent(
            name, action, unchecked((int)GetRemainingTime()), unchecked((int)(Proto.EndTime - Proto.StartTimestamp)), row?.Index + 1 ?? 0,
            value != -1 ? value : row?.Score ?? 0, ClanScore, GetGoal(0), GetGoal(1), GetGoal(2), CheckEventEnd() ? 0 : 1,
            clan?.ServerName ?? "", clan?.Name ?? "", clan?.ClanEmblem ?? "", about?.UserID ?? "", Data.SessionId);

        int GetGoal(int stage) => stage < Stages.Count ? Stages[stage].min : 0;
    }

    protected override List<LeaderboardPlayer> CreatePlayers(EventPlayerModel[] board, int waiting)
    {
        ClanScore = board.Sum(static row => row.score) + waiting;
        return base.CreatePlayers(board, waiting);
    }

    /// <summary>Notifies the player of every stage that the clan has reached, as soon as they have helped.</summary>
    protected override void CheckNotify()
    {
        if (!Data.receivedAnyScore) return;
        int reached = GetStage(ClanScore) + 1;
        if (reached <= Data.rewardNotify) return;
        Data.rewardNotify = reached;
        if (GetOpenStages().Any()) ActionSystemController.AddAction(ShowWindowAgainPriority, _ => ShowMainWindow(), canInvokeWithoutDelay: true);
    }

    protected override void ForgetWindows()
    {
        base.ForgetWindows();
        ActionSystemController.RemoveAction(ShowWindowAgainPriority);
    }

    protected override void ResetRecord()
    {
        base.ResetRecord();
        SliderAnimationSaver.ResetData(Kind);
    }

    /// <summary>The window with the results also contains the rewards of the stages.</summary>
    protected override void ShowLastWindow()
    {
        ActionSystemController.RemoveAction(ShowWindowAgainPriority);
        base.ShowLastWindow();
    }

    protected override RewardTextType GetRewardTextType(int place) => IsLast ? RewardTextType.GrandPrize : RewardTextType.Reward;
    protected override string GetRewardsAdditionalDescription(int place) => IsLast ? ScriptLocalization.clan_tournament_win_message : "";
    protected override IReadOnlyList<RewardsWindowVFXType> GetRewardsWindowVFXTypes(int place) =>
        IsLast ? [RewardsWindowVFXType.Confetti, RewardsWindowVFXType.Fireworks]
        : place >= 0 && !GetOpenStages().Any() ? [RewardsWindowVFXType.FireworksSingle]
        : [];

    /// <summary>Whether this is the player's last reward. At the end, all stages are given at once.</summary>
    bool IsLast => Data.rewardsIndexesGet.Count + (IsSettled ? GetOpenStages().Count() : 0) == Stages.Count;

    /// <summary>Counts the rewards that the player can take now.</summary>
    int CountWaiting() => GetOpenStages().Count() + (CheckEventEnd() && !IsSettled && Prize != null ? 1 : 0);

    IEnumerable<int> GetOpenStages() => Enumerable.Range(0, Stages.Count).Where(CanBeTaken);

    /// <summary>Returns the last stage that this score reaches, or -1.</summary>
    int GetStage(int score) => Proto.StageRewards.FindLastIndex(stage => stage.min <= score);
}
