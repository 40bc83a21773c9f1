/*
 * Shows a clan's shared score as a bar with presents placed along it, on top of the tournament
 * board it inherits. PrepareLinks wires each present to its stage index, and ShowBoard sets up the
 * presents and runs the bar from the score last shown to the current one. A tap on a present goes
 * through Take, which claims the stage and shows the main window again while another stage can be
 * taken.
 */
using clans;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using events.tournament;

namespace events.clanevents;

/// <summary>What a clan has reached together, who has brought how much, and the presents along the way.</summary>
public sealed class ClanEventWindowController : TournamentWindowController
{
    const float FillDelay = 0.6f, FillTime = 1;

    /// <summary>What the statistics call it.</summary>
    [Bound] string _statisticName = "";

    [Bound] Slider _bar;
    [Bound] Label _totalScore, _clanName;
    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] ClanEventPresentPresenter[] _presenters;
    bool _isTaking;

    protected override string StatisticName => _statisticName;

    /// <summary>
    /// Null when the competition is of another kind; ShowBoard and Take then stop early.
    /// </summary>
    IIntraClanController? Event => Competition as IIntraClanController;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        foreach (var (stage, present) in _presenters.Index()) present.Taken += () => Take(stage).Forget();
        if (SystemController.User.clansData is not { } clan) return;
        _clanName.Text = clan.Name ?? "";
        _emblemComponent.Init(clan.ClanEmblem ?? "");
    }

    protected override async Task ShowBoard()
    {
        // Summed before the base call, since showing the board may replace the players last shown.
        int before = Event?.LastShownPlayers.Sum(static player => player.Score) ?? 0;
        await base.ShowBoard();
        if (!UiActive() || Event is not { } running) return;
        ShowPresents(running);
        int goal = running.Stages[^1].min;
        _totalScore.Text = $"{Math.Min(running.ClanScore, goal)}/{goal}";
        // With 300 shown before, 450 now and a goal of 1000, the bar starts at 0.3 and glides to
        // 0.45; scores past the goal stop at 1.
        _bar.Value = Math.Min((float)before / goal, 1);
        To.Value(() => _bar.Value, value => _bar.Value = value, Math.Min((float)running.ClanScore / goal, 1), FillTime).After(FillDelay).WithEase(Ease.OutCubic).WithTarget(this);
    }

    void ShowPresents(IIntraClanController running)
    {
        int goal = running.Stages[^1].min;
        foreach (var (index, present) in _presenters.Index())
        {
            // Presents beyond the number of stages are hidden, and only the visible ones index
            // Stages.
            present.Node.ActiveSelf = index < running.Stages.Count;
            if (present.Node.ActiveSelf) present.Init(running.Stages[index], (float)running.Stages[index].min / goal, running.IsTaken(index), running.CanBeTaken(index));
        }
    }

    async Task Take(int stage)
    {
        // The flag drops further taps while a claim is being awaited.
        if (_isTaking || Event is not { } running) return;
        _isTaking = true;
        ReportAction("get_reward");
        bool isTaken = await running.AchieveRewards(stage);
        _isTaking = false;
        if (!isTaken) ShowNoInternet(() => running.ShowMainWindow());
        // The others wait behind the one that is being presented.
        else if (Enumerable.Range(0, running.Stages.Count).Any(running.CanBeTaken)) running.ShowMainWindow();
    }
}
