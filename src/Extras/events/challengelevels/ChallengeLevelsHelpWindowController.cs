using System.Globalization;
using core;
using engine.scene;
using engine.text;
using tutorial;

namespace events.challengelevels;

/// <summary>How the village games work, and how many medals there are.</summary>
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
