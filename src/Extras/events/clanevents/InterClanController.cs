using System.Globalization;
using analytics;
using core;
using daily.quests;
using engine.tasks;
using hud;
using leaderboards;
using level;
using level.prelose;
using model.config;
using model.content;
using model.events.server;
using model.user;
using popups;
using rewards;
using server;
using settings;
using views.kit.characters;
using world;

namespace events.clanevents;

/// <summary>
/// A competition between clans: every level that a member wins counts for their clan. At the end there is a prize for the clan's place, and one for
/// the player's place in the clan. Clans with few active players cannot take part until there are more.
/// </summary>
[Runs(ServerEventType.InterClan)]
public sealed class InterClanController(InterClanModel proto) : ClanEventController<InterClanData, InterClanModel>(proto),
    IHaveMultiplyRewards, IPreloseRegularPointProvider, IHaveDailyItems
{
    /// <summary>Lead in points at which the next clan is not considered a danger.</summary>
    const int SafeDistance = 100;

    public override Window MainWindow => IsTakingPart ? Window.InterClanWindow : Explanation;
    public override Window PreviewWindow => IsTakingPart ? Window.InterClanPreview : Explanation;
    public override Window HelpWindow => Window.InterClanHelpWindow;

    public DailyQuestType ItemsQuest => DailyQuestType.GetClanTournamentItems;

    /// <summary>The members of the player's own clan, best first.</summary>
    public List<LeaderboardPlayer> Members { get; private set; } = [];

    /// <summary>The prize for the player's place among them, or null.</summary>
    public LeaderboardEventReward? MemberPrize =>
        Members.Find(static member => member.God) is { } own ? Proto.InnerEventRewards.Find(reward => reward.Contains(own.Index)) : null;

    /// <summary>Whether enough members are active for the clan to compete.</summary>
    public bool IsTakingPart => Data.State == InterClanState.ok;

    /// <summary>The window that explains why the clan does not compete.</summary>
    Window Explanation => Enum.IsDefined(Data.State) ? Window.InterClanNoPlayers : Window.InterClanNoPlaces;
    public override string TitleTerm => "clan_tournament_title";

    protected override string StatisticName => "clans_tournament";
    protected override string StatisticGoal => "Inter-clan LevelComplete";
    protected override Priority FinishPriority => Priority.InterClanFinish;
    protected override Priority PreviewPriority => Priority.InterClanPreview;
    protected override bool IsCounting => base.IsCounting && IsTakingPart;

    public override RewardModel? FinalReward =>
        Data.receivedAnyScore && (IReward[])[.. base.FinalReward?.rewards ?? [], .. MemberPrize?.rewardModel?.rewards ?? []] is { Length: > 0 } rewards
        ? new RewardModel { id = Proto.Id, rewards = [.. rewards] }
        : null;

    public override void Init()
    {
        // If the clan cannot take part, the server sends the reason here.
        if (Proto.AdditionalParam != 0) Data.State = (InterClanState)Proto.AdditionalParam;
        base.Init();
    }

    /// <summary>A clan that does not take part has no place on the board.</summary>
    public override async Task GetLeaderboard()
    {
        if (!IsTakingPart)
        {
            (Data.players, Data.lastIconPosition) = ([], 0);
            return;
        }
        await base.GetLeaderboard();
        var board = await base.AskForBoard();
        // The player would miss the prize for their place in the clan.
        IsDecided &= KnowsMembers && board.IsSound();
        if (!board.IsSound()) return;
        Members = base.CreatePlayers(board!, Data.noInternetScores + Data.sentScores);
        Members.CalcPositions();
        Members.SortForUser(Members.Find(static member => member.God));
        // The player may have left the clan and returned.
        if (Data.receivedAnyScore || !Members.Exists(static member => member is { God: true, Score: > 0 })) return;
        Data.receivedAnyScore = true;
        SetInvited();
    }

    public bool CanCollect(int count, long time) => IsTakingPart && GetRemainingTime() >= time;

    public override void Settle()
    {
        if (!IsSettled && FinalReward != null) Features.Get<NotificationController>().SendPostEvent("clan reward claim");
        base.Settle();
    }

    public override int GetReachedRewardCount() => 1;

    /// <summary>Lets the clan take part if enough members are active by now. Returns whether it does.</summary>
    public async Task<bool> CheckActivity()
    {
        if (SystemController.User.clansData?.ServerName is not { } clan || !await ServerController.RequestController.ClansRequestController.IsClanActive(clan))
            return false;
        if (await Requests.StartEvent(Data.ServerName) is not { additional_param: 0, session_id: { } session }) return false;
        (Data.SessionId, Data.State) = (session, InterClanState.ok);
        SaveData();
        BaseEventsController.TellIconsChanged();
        return true;
    }

    public override NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        if (!IsOnline) return NotificatorState.Disabled;
        if (!Data.mainWindowShown) return NotificatorState.ActivityBig;
        if (!CheckEventEnd() || IsSettled || FinalReward is not { } reward) return NotificatorState.Disabled;
        count = reward.rewards.Count;
        return NotificatorState.Open;
    }

    public override HudGain GetHudGain() => new(GetPicture(SystemController.User.PreviousLevelDifficult), Proto.ResourceGroup, Data.lastLevelCollectedGoals);

    public MultiplyRewardItem? GetMultiplyRewardItem() => IsCounting ? new MultiplyRewardItem("InterClanMultiplyIcon", Proto.ResourceGroup) : null;

    public PreloseProgress PreloseProgress => PreloseProgress.InterClan;
    public bool CanShowPreloseRegularPoint() => IsCounting;

    /// <summary>The picture shows the number of cups for the level.</summary>
    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) => new(
        GetPicture(levelDifficulty), (GetReachedRewardCount() * GetMultiplier()).ToString(CultureInfo.InvariantCulture),
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_tournament_cups"), HideCountText: true);

    /// <summary>Includes the state of the clan, and the player's place in it.</summary>
    public override void SendStatistic(string name, string action, int value = -1, string state = "", LeaderboardPlayer? about = null)
    {
        var (clan, member) = (SystemController.User.clansData?.ServerName ?? "", Members.Find(static member => member.God));
        StatisticController.SendActionsEvent(
            name, action, unchecked((int)GetRemainingTime()), unchecked((int)(Proto.EndTime - Proto.StartTimestamp)), (about ?? User)?.Index + 1 ?? 0,
            (about != null ? about.Score : member?.Index + 1) ?? 0, member?.Score ?? 0, User?.Score ?? 0, CheckEventEnd() ? 0 : 1, 0, Math.Max(value, 0),
            clan, about?.UserID ?? state, Data.ServerName, Data.GroupId, Data.SessionId);
    }

    /// <summary>Until the player has won a level for the clan, the icon opens the invitation.</summary>
    protected override bool NeedToShowMainWindow() => Data.receivedAnyScore;

    protected override InterClanData NewDataCreator(InterClanModel model) => new(model);

    protected override Task<bool> SendProgress(int scores, string reportId) =>
        Requests.InterEventProgress(Data.ServerName, Data.SessionId, scores, SystemController.User.clansData?.ServerName ?? "", reportId);

    protected override Task<EventPlayerModel[]?> AskForBoard() => Requests.GetEventInterLeaderboard(Data.ServerName, Data.SessionId);

    /// <summary>Uses the names and emblems of clans.</summary>
    protected override List<LeaderboardPlayer> CreatePlayers(EventPlayerModel[] board, int waiting) => [.. board.Select(clan => new LeaderboardPlayer
    {
        PlayerName = clan.user_name, PlayerIcon = clan.avatar, UserID = clan.user_id, God = clan.god, Score = clan.score + (clan.god ? waiting : 0),
    })];

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        if (!IsTakingPart && !CheckEventEnd()) CheckActivity().Forget();
    }

    protected override void CheckNotify()
    {
        var bubbles = ChooseBubbles().ToArray();
        // Only comment once per level.
        Data.oldClans = [];
        Features.Get<BubblesController>().AddNotificationBubble(bubbles.SelectMany(GetBubbleNotification));
    }

    protected override RewardTextType GetRewardTextType(int place) => Prize == null ? RewardTextType.Reward : base.GetRewardTextType(place);

    protected override string GetRewardsAdditionalDescription(int place) => (Prize, place) switch
    {
        (null, _) => ScriptLocalization.reward_clan_tournament_text_bottom_personal,
        (_, 0) => ScriptLocalization.reward_clan_tournament_text_bottom_1st,
        (_, 1) => ScriptLocalization.reward_clan_tournament_text_bottom_2st,
        (_, 2) => ScriptLocalization.reward_clan_tournament_text_bottom_3st,
        _ => "",
    };

    protected override IReadOnlyList<RewardsWindowVFXType> GetRewardsWindowVFXTypes(int place) => (Prize, place) switch
    {
        (null, _) => [RewardsWindowVFXType.FireworksSingle],
        (_, <= 2) => [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti],
        (_, <= 4) => [RewardsWindowVFXType.FireworksSingle],
        _ => [],
    };

    protected override RewardCharacterAsset GetRewardCharacterAsset(int place) => SkeletonCharAssetsData.VuzCheerleaderCharacter;

    static string GetPicture(int levelDifficulty) => $"interclan_prelose_icon_{levelDifficulty + 1}";

    IEnumerable<BubbleNotificationType> ChooseBubbles()
    {
        if (User is not { } now || Data.oldClans.Find(static clan => clan.God) is not { } before) yield break;
        if (now.Index == 0 && before.Index != 0) yield return BubbleNotificationType.Lead;
        if (before.Index == 0 && now.Index != 0) yield return BubbleNotificationType.LossLead;
        if (before.Index > 1) yield break;
        if (before.Index == 1 && now.Index > 1) yield return BubbleNotificationType.PrizeOvertaken;
        int next = now.Index + 1;
        if (next < Math.Min(Data.players.Count, Data.oldClans.Count) && before.Score - Data.oldClans[next].Score > SafeDistance
            && now.Score - Data.players[next].Score <= SafeDistance)
            yield return BubbleNotificationType.Overtake;
    }
}
