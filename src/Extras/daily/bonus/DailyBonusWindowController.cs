/*
 * Presents the series of bonuses around the day passed in Args. HandleArguments gives each item a
 * state by its distance from today, and the items send their taps to Tap, which either claims or
 * shows a tip. Claim does not apply the reward: it marks the day as taken and opens the reward
 * window. The state of today's item thus decides, for taps and for the close button alike, whether
 * there is still something to present.
 */
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using tutorial;
using views;
using views.kit.bubbles;
using views.kit.characters;
using views.texts;

namespace daily.bonus;

/// <summary>The bonuses of seven days. Today's has already been given, and is presented when the player claims it or closes the window.</summary>
public sealed class DailyBonusWindowController : BaseUIController<DailyBonusWindowController.Args>, ITutorialWindowTarget
{
    /// <summary>The tutorial that introduces the gifts.</summary>
    const string Introduction = "daily_bonus";

    const float FirstDayDelay = 0.3f, DayDelay = 0.1f, DayTime = 0.3f;

    [Bound] List<DailyBonusItemPresenter> _days;
    [Bound] Button _closeButton;
    [Bound] Label _text;
    [Bound] TextBubblePresenter _tooltip;
    Args? _args;

    /// <param name="Day">Today's, starting at 0.</param>
    /// <param name="RewardModel">Today's reward.</param>
    public sealed record Args(int Day, RewardModel RewardModel);

    /// <summary>
    /// Null without arguments, or if the day lies beyond the items of the window.
    /// </summary>
    DailyBonusItemPresenter? Today => _args == null ? null : _days.ElementAtOrDefault(_args.Day);

    /// <summary>Returns today's bonus for every name.</summary>
    public Node? GetTutorialElement(string elementName) => Today?.Node;

    public override Task Hide()
    {
        Report("hide");
        // Matches the load that DailyBonusController does before it offers the window.
        Features.Get<DailyBonusController>().ReleaseResources();
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _text.Text = TextTagsSetter.GetFormattedMaterialText(LocalizationManager.GetTranslation("DailyBonus_Text"), MaterialNames.MaterialDarkGreen);
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            // After a claim the state is Taken, so the window just closes and the reward is not
            // presented twice.
            if (Today?.State == DailyBonusItemState.Active) Claim();
            else Close();
        });
    }

    protected override void HandleArguments(Args? argument)
    {
        _args = argument;
        TriggerCustomEvent("DailyBonusStartTutorial");
        TriggerCustomEvent("DailyBonusTutorial");
        var bundles = SystemController.SystemModel.DailyBonus.days;
        // Stops at the shorter list, so a configuration with more or fewer days than items does
        // not go out of range.
        for (int i = 0; i < Math.Min(_days.Count, bundles.Count); i++)
        {
            // Declared inside the loop, so that each callback keeps its own item.
            var day = _days[i];
            // Today's reward comes from the argument, so the item shows the same one that Claim
            // presents. Without an argument the difference is null, and GetState closes all days.
            day.Init(i + 1, i == argument?.Day ? argument.RewardModel : bundles[i], GetState(i - argument?.Day), () => Tap(day));
        }
        Report("show");
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The items grow one after another: the first starts at 0.3 seconds, the seventh at 0.3 +
        // 6 * 0.1 = 0.9 and ends at 1.2.
        for (int i = 0; i < _days.Count; i++)
            sequence.Insert(FirstDayDelay + i * DayDelay, _days[i].Node.TweenScale(1, DayTime).From(Vector2.Zero).WithEase(Ease.OutBack));
    }

    /// <summary>
    /// If today has index 2, index 1 gives -1 and is taken, 3 gives 1 and is tomorrow, and 4 gives
    /// 2 and is closed. Null matches no number and also ends as closed.
    /// </summary>
    static DailyBonusItemState GetState(int? daysFromToday) => daysFromToday switch
    {
        < 0 => DailyBonusItemState.Taken,
        0 => DailyBonusItemState.Active,
        1 => DailyBonusItemState.Tomorrow,
        _ => DailyBonusItemState.Closed,
    };

    void Tap(DailyBonusItemPresenter day)
    {
        // Reported before Claim, which changes the state and would turn "claim" into "tap". The
        // day's index follows lastBonusDay, which already includes today: a tap on today's item at
        // index 2 sends 3, then 2.
        Report(day.State == DailyBonusItemState.Active ? "claim" : "tap", _days.IndexOf(day));
        if (day.State == DailyBonusItemState.Active) Claim();
        else ShowTip(day);
    }

    void ShowTip(DailyBonusItemPresenter day)
    {
        // Tap handles the active day itself, so the default case serves the closed ones.
        string term = day.State switch
        {
            DailyBonusItemState.Tomorrow => "db_tip_1",
            DailyBonusItemState.Taken => "db_tip_2",
            _ => "db_tip_3",
        };
        _tooltip.Init(LocalizationManager.GetTranslation(term), autoHide: true);
        _tooltip.ShowAt(day.Node);
    }

    void Claim()
    {
        // Callers come here only when an item is active, which requires arguments and an item for
        // today, so neither is null. Marking it as taken first keeps another tap from claiming
        // again.
        Today!.Show(DailyBonusItemState.Taken);
        // Players who have closed the explanation early know it, too.
        TutorialController.MarkKnown(Introduction);
        EventAggregator.Invoke(new TutorialCustomEvent { EventName = "ClaimDBReward" });
        // Judged by the items in the window: with seven of them, index 6 is the last and gets the
        // richer presentation.
        bool isLast = _args!.Day == _days.Count - 1;
        RewardController.Present(new RewardWindowParameter
        {
            RewardModel = _args.RewardModel,
            RewardSource = RewardSource.DAILY,
            PresentType = PresentType.Present_3,
            RewardTextType = isLast ? RewardTextType.NewAvatar : RewardTextType.DailyBonus,
            RewardsWindowVFXTypes = isLast ? [RewardsWindowVFXType.Confetti, RewardsWindowVFXType.Fireworks] : [RewardsWindowVFXType.Confetti],
            AdditionalDescription = isLast ? ScriptLocalization.DailyBonus_Reward : "",
            RewardCharactersParameters = isLast
                ?
                [
                    new RewardCharacterParameters(SkeletonCharAssetsData.HappyVuzCharacterAsset, CharacterPlacement.Left),
                    new RewardCharacterParameters(SkeletonCharAssetsData.VozezaRewardCharacterAsset, CharacterPlacement.Right),
                ]
                : [],
        }, withHide: ThisWindow).Forget();
    }

    /// <param name="values">Starts with the tapped day, counted from 0.</param>
    static void Report(string action, params ReadOnlySpan<StatisticValue> values) =>
        StatisticController.SendActionsEvent("daily_bonus", action, [SystemController.User.dailyBonusData.lastBonusDay, .. values]);
}
