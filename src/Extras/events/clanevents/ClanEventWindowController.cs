/*
 * Shows a clan's shared progress as a bar with presents along it, above a board of members.
 * PrepareLinks wires the buttons, then ShowBoard fills in the scores once the base has loaded the
 * board, and starts both the bar's animation and a tour of the presents' bubbles. Presents and
 * stages share an index, which Take passes to the event to claim a reward. Much of the work
 * continues after a wait, so the code checks again that the window is still there.
 */
using clans;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using events.server;
using leaderboards;
using tutorial;
using views.kit.bubbles;
using world;

namespace events.clanevents;

/// <summary>Shows what the clan has reached together, how much each member has contributed, and the rewards.</summary>
public sealed class ClanEventWindowController : ClanEventManagementController, ITutorialActionWindow
{
    /// <summary>
    /// The bar stops 2 seconds after ShowPresents starts it, while the tour in TellPresents begins
    /// after 1.5, during the filling.
    /// </summary>
    const float FillDelay = 1, FillTime = 1;

    /// <summary>Largest distance between the end of the bar and a present at which the present is animated.</summary>
    const float Near = 0.01f;

    /// <summary>Seconds before the presents show their content, and seconds for each.</summary>
    const float TourDelay = 1.5f, BubbleTime = 0.9f;

    /// <summary>Names in statistics for the window and for a tap on a member.</summary>
    [Bound] string _statisticName = "", _memberStatisticName = "";

    /// <summary>Notifies tutorials that the board is visible.</summary>
    [Bound] string _updateEvent = "";

    [Bound] Slider _bar;
    [Bound] Label _totalScore, _clanName, _hint;
    [Bound] ClanEmblemComponent _emblemComponent;
    /// <summary>
    /// In the order of the event's stages, with at least as many entries as there are stages. Spare
    /// ones stay hidden.
    /// </summary>
    [Bound] ClanEventPresentPresenter[] _presenters;
    [Bound] LeaderboardComponent _leaderboard;

    /// <summary>Grey until the player has contributed. A tap then explains why.</summary>
    [Bound] Image _fill, _scene;

    [Bound] Material _grayScale;
    [Bound] Button _barButton;
    [Bound] TextBubblePresenter _noScoreTooltip;
    /// <summary>
    /// The first blocks a second claim while one is running. The second stays true once the board
    /// has been shown.
    /// </summary>
    bool _isTaking, _isUpdated;

    protected override string StatisticName => _statisticName;
    protected override string MemberStatisticName => _memberStatisticName;

    /// <summary>
    /// Null when there is no competition or it is of another kind, so callers test it before use.
    /// </summary>
    IIntraClanController? Event => Competition as IIntraClanController;

    public override Node? GetTutorialElement(string elementName) => elementName switch
    {
        "Window" => Node,
        "Progress" => _bar.Node.Parent,
        "TotalScore" => _totalScore.Node,
        "Board" => _leaderboard.Node.Parent,
        _ => base.GetTutorialElement(elementName),
    };

    public async Task CustomTutorialAction(string parameter)
    {
        switch (parameter)
        {
            case "WaitWorUpdated":
                // Closing the window also ends the wait, otherwise the tutorial would hang on a
                // board that will not appear.
                await Wait.While(() => UiActive() && !_isUpdated);
                break;
            case "ScrollToTop":
                await _leaderboard.MakeTopScrollAnimation(delay: 1).Done;
                break;
            case "ShowLastBubble" when Event is { } running && !running.CheckEventEnd():
                // Marks the tour as done, so that TellPresents does not open bubbles over this
                // one.
                running.ArePresentsTold = true;
                _presenters[running.Stages.Count - 1].ShowBubble();
                break;
        }
    }

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        Connect(_leaderboard);
        _noScoreTooltip.Init(autoHide: true);
        // Hidden until ShowBoard knows whether the player has contributed.
        _barButton.Node.ActiveSelf = false;
        _barButton.Clicked.Add(_noScoreTooltip.Show);
        foreach (var (stage, present) in _presenters.Index())
        {
            present.Node.ActiveSelf = false;
            present.Tapped += () => ReportAction("tap_collective_reward");
            present.Taken += () => Take(stage).Forget();
        }
        // Keep this last: without clan data the method ends here, and the links above are still
        // needed.
        if (SystemController.User.clansData is not { } clan) return;
        _clanName.Text = clan.Name ?? "";
        _emblemComponent.Init(clan.ClanEmblem ?? "");
    }

    protected override async Task ShowBoard()
    {
        await base.ShowBoard();
        if (!UiActive() || Event is not { } running) return;
        // The last stage marks the full length of the bar, so there must be at least one stage.
        int goal = running.Stages[^1].min;
        // The score is capped at the goal: 620 points with a goal of 500 read as 500/500.
        _totalScore.Text = $"{LocalizationManager.FormatNumber(Math.Min(running.ClanScore, goal))}/{LocalizationManager.FormatNumber(goal)}";
        if (running.ClanScore >= goal)
            _hint.Text = LocalizationManager.GetTranslation(running.HasHelped ? "clan_event_complete" : "clan_event_help_first");
        _barButton.Node.ActiveSelf = !running.HasHelped;
        _fill.Material = _scene.Material = running.HasHelped ? null : _grayScale;
        // The cast avoids integer division: 150 of 500 gives 0.3 instead of 0.
        float progress = Math.Min((float)running.ClanScore / goal, 1);
        // Reads ShownProgress before it is overwritten below. The smaller value is the start, so
        // the bar does not run backwards if the stored progress exceeds the current one.
        ShowPresents(running, Math.Min(running.ShownProgress, progress), progress);
        // Without a board, the bar has shown nothing.
        if (running.Players.Count > 0) running.ShownProgress = progress;
        // Not awaited, so tutorials hear of the board without waiting for the tour.
        TellPresents(running).Forget();
        _isUpdated = true;
        TriggerCustomEvent(_updateEvent);
    }

    protected override void OnContinue() => ReportAction("continue");

    protected override float OpenPresents(ICompetitiveEventController competition)
    {
        float longest = base.OpenPresents(competition);
        // Without an event the comparison with null is false and the loop is skipped. The presents
        // open together, so the longest animation decides the result.
        for (int stage = 0; stage < Event?.Stages.Count; stage++)
            if (Event.CanBeTaken(stage)) longest = Math.Max(longest, OpenPresent(stage));
        return longest;
    }

    /// <summary>Opens the presents that the clan has reached since the player last looked, when the bar passes them.</summary>
    void ShowPresents(IIntraClanController running, float before, float now)
    {
        int goal = running.Stages[^1].min;
        Queue<(ClanEventPresentPresenter Present, float Place)> ahead = [];
        foreach (var (index, present) in _presenters.Index())
        {
            present.Node.ActiveSelf = index < running.Stages.Count;
            if (!present.Node.ActiveSelf) continue;
            // A stage at 100 points with a goal of 400 sits at 0.25.
            float place = (float)running.Stages[index].min / goal;
            present.Init(running.Stages[index], place, running.IsTaken(index), isGrey: !running.HasHelped);
            if (!running.CanBeTaken(index)) continue;
            if (place > before) ahead.Enqueue((present, place));
            else present.Open(isNews: false);
        }
        // Must be set before the tween, which starts from the bar's current value.
        _bar.Value = before;
        To.Value(() => _bar.Value, Fill, now, FillTime).After(FillDelay).WithEase(Ease.OutCubic).WithTarget(this);

        // Opens presents as the bar arrives: going from 0.2 to 0.6, those at 0.25 and 0.5 open at
        // 0.24 and 0.49. Only the head of the queue is compared, so stages must be in ascending
        // order. One step may pass several.
        void Fill(float value)
        {
            _bar.Value = value;
            while (ahead.TryPeek(out var next) && value >= next.Place - Near) ahead.Dequeue().Present.Open(isNews: true);
        }
    }

    /// <summary>Shows the content of each present in turn, once per run of the game.</summary>
    async Task TellPresents(IIntraClanController running)
    {
        await Wait.Seconds(TourDelay);
        if (!UiActive() || running.ArePresentsTold || TutorialController.IsTutorialActive || running.CheckEventEnd()) return;
        // Set before the first bubble, so that another ShowBoard during the tour does not start a
        // second one.
        running.ArePresentsTold = true;
        ClanEventPresentPresenter? last = null;
        foreach (var present in _presenters.Where(static present => present is { Node.ActiveSelf: true, IsRewardReceived: false }))
        {
            // The last bubble of the tour is not closed here, but was set to hide by itself.
            last?.HideBubble();
            present.ShowBubble();
            last = present;
            await Wait.Seconds(BubbleTime);
            if (!UiActive()) return;
        }
    }

    async Task Take(int stage)
    {
        if (_isTaking || Event is not { } running) return;
        ReportAction("get_reward");
        // The last one comes together with the prize for the player's place.
        if (HasPrize(running) && Enumerable.Range(0, running.Stages.Count).Count(running.CanBeTaken) == 1)
        {
            await Leave();
            return;
        }
        _isTaking = true;
        // The event calls back before giving the reward, and waits for as long as the present's
        // animation lasts. If the window is gone by then, the wait is skipped and the reward still
        // follows.
        bool isTaken = await running.AchieveRewards(stage, () => Exists ? Wait.Seconds(OpenPresent(stage)) : Task.CompletedTask);
        _isTaking = false;
        if (!isTaken) ShowNoInternet();
    }

    /// <summary>
    /// Starts the animation and returns its length in seconds without waiting for it.
    /// </summary>
    float OpenPresent(int stage)
    {
        _presenters[stage].PlayCollectAnimation(Features.Get<MetaVFXController>().GetVFX(MetaVFXType.BoxConfettiExplode), out float duration);
        return duration;
    }
}
