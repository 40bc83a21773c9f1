/*
 * Keeps a count of consecutive wins in the saved event data and turns it into boosters, loss
 * warnings and statistics. A second saved value, levelIsOpened, is set when the match scene is
 * shown and cleared by a win, a celebration or another scene. If Init still finds it set, the last
 * level was never finished and the count is dropped. Giving up a level drops the count too,
 * through the event of PreloseController. While the event is paused, wins, quits and scene changes
 * leave both values alone.
 */
using System.Globalization;
using analytics;
using core;
using level;
using level.prelose;
using model.config;
using model.content;
using model.events.local;
using BoosterType = model.content.boosters.TYPE;

namespace events.startboosters;

/// <summary>Each consecutive win adds more boosters to the next board. Losing a life, or closing the game during a level, resets them.</summary>
[Runs(LocalEventType.StartBoosters)]
public sealed class StartBoostersEventController(StartBoostersEventModel proto)
    : BaseLocalEventController<StartBoostersEventData, StartBoostersEventModel>(proto), IGiveStartBoosters, IHavePreloseStrikes, IHaveCheats, IAddToStatistics
{
    /// <summary>Warnings for the loss of consecutive wins. Only the longest reached series counts.</summary>
    static readonly (int Steps, PreloseStrike Strike)[] Strikes =
        [(3, PreloseStrike.StartBoostersThree), (2, PreloseStrike.StartBoostersTwo), (1, PreloseStrike.StartBoostersOne)];

    /// <summary>
    /// Every series up to the current count qualifies: with 2 wins, the entries for 2 and 1 can
    /// show and the one for 3 cannot. They stand in descending order and share one key, so the
    /// longest comes first.
    /// </summary>
    public IEnumerable<IPreloseStrikePointProvider> PreloseStrikes =>
        Strikes.Select(strike => new StartBoostersPreloseController(!OnPause() && GetCompletedSteps() >= strike.Steps, strike.Steps, strike.Strike));

    public IEnumerable<Cheat> Cheats =>
        [Cheat.Counted("streak", "NUMBER sets the consecutive wins for start boosters", count => Data.completedLevelsWithoutLoose = count)];

    public override void Init()
    {
        base.Init();
        // Dispose must remove this same handler, or a disposed controller would still react when
        // the player quits a level.
        Features.Get<PreloseController>().OnQuitEvent += GiveUp;
        if (!Data.levelIsOpened) return;
        // Cleared together with the count, so that one interrupted level is punished once only.
        Data.levelIsOpened = false;
        DropProgress();
    }

    public override void Dispose()
    {
        base.Dispose();
        Features.Get<PreloseController>().OnQuitEvent -= GiveUp;
    }

    /// <summary>Returns the number of consecutive wins, up to the longest series that counts.</summary>
    public int GetCompletedSteps() => Data.completedLevelsWithoutLoose;

    public override void BeginCelebration()
    {
        base.BeginCelebration();
        Data.levelIsOpened = false;
    }

    void IAddToStatistics.AddTo(BaseStatisticEvent one) => one.temp_int2 = GetCompletedSteps();

    /// <summary>
    /// The count itself is the key into StepsProto. A pause, a count without an entry or a step
    /// without rewards gives an empty sequence, never null, and rewards of other kinds are left
    /// out.
    /// </summary>
    public IEnumerable<BoosterType> GetBoosters() => !OnPause() && Proto.StepsProto.TryGetValue(GetCompletedSteps(), out var step)
        ? step.rewardModel?.rewards.OfType<StartBoosterRewardItem>().Select(static item => item.boosterType) ?? []
        : [];

    public void SendStatistic(string name, string action) => StatisticController.SendActionsEvent(name, action, 0, 0, GetCompletedSteps(), Proto.Id, "", "");

    protected override StartBoostersEventData NewDataCreator(StartBoostersEventModel model) => new(model);

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (OnPause()) return;
        Data.levelIsOpened = false;
        // Stops the count at the number of entries minus one: with 4 entries it goes from 0 to 3,
        // and further wins neither raise it nor report a change of stage.
        if (GetCompletedSteps() < Proto.StepsProto.Count - 1)
        {
            Data.completedLevelsWithoutLoose++;
            SendStatistic("event_start_boosters", "change_stage");
        }
        SaveData();
    }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        if (!OnPause()) Data.levelIsOpened = scene == Scene.Match3;
    }

    /// <summary>Called when the player gives up a level, even if that costs no life.</summary>
    void GiveUp()
    {
        // With no wins there is nothing to lose, and the check avoids reporting a change of stage
        // that did not happen.
        if (!OnPause() && GetCompletedSteps() > 0) DropProgress();
    }

    void DropProgress()
    {
        // Must come before the report, because SendStatistic reads the count again and should send
        // the new value, 0.
        Data.completedLevelsWithoutLoose = 0;
        SendStatistic("event_start_boosters", "change_stage");
    }

    sealed class StartBoostersPreloseController(bool canShow, int steps, PreloseStrike strike) : IPreloseStrikePointProvider, IPrelosePointUniqueKeyProvider
    {
        public PreloseStrike PreloseStrike => strike;

        public string GetKey() => "startBoosters";
        public bool CanShowPreloseStrikePoint() => canShow;

        public PrelosePointData GetPreloseStrikePointData(int levelDifficulty)
        {
            string number = steps.ToString(CultureInfo.InvariantCulture);
            return new PrelosePointData(
                $"OP_icons_treasure_box_{number}", "", LocalizationManager.GetTranslation($"Match3LevelQuitConfirmWindow_start_boosters_{number}"));
        }
    }
}
