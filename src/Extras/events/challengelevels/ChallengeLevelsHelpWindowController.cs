/*
 * Writes the number of challenges on both sides of the counter, so five steps give 5/5, and uses
 * the usual count when no event controller is found.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;
using tutorial;

namespace events.challengelevels;

/// <summary>Explains the Town Games, and the number of medals.</summary>
public sealed class ChallengeLevelsHelpWindowController : HelpWindowController
{
    const int UsualCount = 10;

    [Bound] Label _counter;

    protected override void PrepareLinks()
    {
        int count = Features.Find<ChallengeLevelsEventController>()?.Proto.steps.Count ?? UsualCount;
        _counter.Text = string.Create(CultureInfo.InvariantCulture, $"{count}/{count}");
    }
}
