/*
 * Offers the player a race by telling how the last one went, counting down the event's time and
 * showing the endless lives that a first start brings. PrepareLinks fills the window from the
 * current race's data, and the buttons drive it from then on. Starting passes the race's own start
 * method to the SessionStart, with callbacks that open the race window and send the statistic. The
 * race is looked up anew at each use and may be missing, so the handlers check for null.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using events.server;
using model.config;
using model.events.server;
using popups;
using tutorial;
using views;
using views.texts;

namespace events.race;

/// <summary>Invites the player to the next race, and shows the result of the last one.</summary>
public sealed class RaceEventStartWindowController : BaseUIController, ITutorialWindowTarget
{
    const string Statistic = "race_start_window";

    [Bound] Button _startButton, _closeButton, _infoButton;
    [Bound] Label _descriptionText, _timerText, _infinityLivesTime;

    /// <summary>The reward for the first race of an event.</summary>
    [Bound] Node _startRewardTransform;

    readonly SessionStart _start = new();

    /// <summary>
    /// True without a race as well as after its end, because the pattern accepts only an existing
    /// race that is not over.
    /// </summary>
    public override bool IsOutdated => Race is not { IsOver: false };

    static RaceEventController? Race => Features.Find<RaceEventController>();

    public override AudioClipType GetSoundOnopen() => AudioClipType.surf_event;

    public Node? GetTutorialElement(string elementName) => _startButton.Node;

    protected override void PrepareLinks()
    {
        _timerText.CountDown(() => Race?.GetRemainingTime(), () => Race!.MainEventTimesLeftText());
        ActionSystemController.RemoveAction(Priority.RaceStart);
        _closeButton.Clicked.Add(Leave);
        _startButton.Clicked.Add(StartRace);
        _infoButton.Clicked.Add(ShowHelp);
        // The buttons are wired before this check, so the window can still be closed when no race
        // is found.
        if (Race is not { } race) return;
        race.Data.startWindowShown = true;
        _descriptionText.Text = Describe(race.Data);
        // A missing start reward, or one without endless lives, counts as 0 and hides the reward
        // node below.
        int lives = race.Proto.startReward?.GetRewardByType(RewardType.endlessLive)?.Value ?? 0;
        _startRewardTransform.ActiveSelf = !race.Data.startRewardGet && lives > 0;
        _infinityLivesTime.Text = TimeUtility.FormatMinutesToHoursOrMinutes(lives);
    }

    protected override void ReportAction(string action) => Race?.SendStatistic(Statistic, action);

    /// <summary>
    /// The stored position counts from zero, so 0 asks for the text race_place_1. States other than
    /// the two waiting ones get the start text.
    /// </summary>
    static string Describe(RaceEventData race) => race.raceState switch
    {
        RaceState.WaitingWon => LocalizationManager.GetTranslation("race_open_text_win")
            .Replace("{0}", LocalizationManager.GetTranslation($"race_place_{race.previousPosition + 1}")),
        RaceState.WaitingLose => LocalizationManager.GetTranslation("race_open_text_lose"),
        _ => TextTagsSetter.GetFormattedMaterialText(LocalizationManager.GetTranslation("race_open_text_start"), "DarkGreen"),
    };

    void Leave()
    {
        ReportAction("close");
        Close();
    }

    void StartRace()
    {
        if (Race is not { } race) return;
        // The window is fetched through a callback, which gives null if this UI is no longer
        // active when it is called.
        _start.Begin(race.StartRace, () => UiActive() ? ThisWindow : null,
            static window => SystemController.ViewManager.Show(Window.RaceEventMainWindow, withHide: window), () => ReportAction("start")).Forget();
    }

    void ShowHelp()
    {
        ReportAction("how_to_play");
        HelpWindowController.Open(Window.RaceEventHelpWindow, ThisWindow);
    }
}
