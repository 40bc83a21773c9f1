using System.Globalization;
using core;
using engine.scene;
using engine.text;
using events.server;
using events.tournament;

namespace events.dash;

/// <summary>Invites the player to a dash, and shows the points for wins at the first, the second and later attempts.</summary>
public sealed class FloralDashStartWindow : SessionStartWindowController
{
    [Bound] Node _info;
    [Bound] Label _firstTry, _secondTry, _laterTries;

    static DashEventController? Dash => Features.Find<DashEventController>();

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        base.HandleArguments(competition);
        if (Dash is not { Proto: var rules } dash) return;
        _info.ActiveSelf = !dash.IsCountdown;
        (_firstTry.Text, _secondTry.Text, _laterTries.Text) = (Write(rules.FirstTryScore), Write(rules.SecondTryScore), Write(rules.ThirdPlusTryScore));
    }

    static string Write(int score) => score.ToString(CultureInfo.InvariantCulture);
}
