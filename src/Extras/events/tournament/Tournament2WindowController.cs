/*
 * Adds a title and a multiplier strip to the competition board. The strip starts at the step last
 * seen in this window and moves to the current one once the show animation has ended.
 */
using engine.scene;
using engine.text;
using engine.tweens;
using events.server;

namespace events.tournament;

/// <summary>The board of the Pineapple Cup or Party, with the value of the next level.</summary>
public sealed class Tournament2WindowController : TournamentWindowController
{
    [Bound] Label _title;
    [Bound] TournamentWindowMultiplicator _multiplicator;

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        base.HandleArguments(competition);
        Tournament2EventController.ShowTitle(_title, Competition);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Without a competition the comparison with true fails, so the strip stays visible.
        _multiplicator.Node.ActiveSelf = Competition?.CheckEventEnd() != true;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (Competition is not Tournament2EventController { Data: var data } cup) return;
        _multiplicator.Init(data.consecutiveCompletedLevelsLastVisualWindow, cup.Proto.multiplicators);
        _multiplicator.PanelClicked += () => ReportAction("multiplier");
        // Needs the old step from Init to know where the mark starts. The base call has already
        // filled the sequence, so its duration serves as the delay.
        _multiplicator.ShowProgress(sequence.Duration, data.consecutiveCompletedLevels, cup.GetReachedRewardCount());
        data.consecutiveCompletedLevelsLastVisualWindow = data.consecutiveCompletedLevels;
    }
}
