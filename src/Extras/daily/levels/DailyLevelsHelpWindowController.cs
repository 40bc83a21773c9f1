using System.Globalization;
using engine.scene;
using engine.text;
using tutorial;

namespace daily.levels;

/// <summary>How the level of the day works, and how many cups it takes for a minute.</summary>
public sealed class DailyLevelsHelpWindowController : HelpWindowController
{
    [Bound] Label _goalCounter;

    protected override void HandleArguments(HelpEventWindowParameters? argument)
    {
        base.HandleArguments(argument);
        if (SystemController.SystemModel.DailyLevelsModel.rewardsCountByGoal is [var cups, ..]) _goalCounter.Text = cups.ToString(CultureInfo.InvariantCulture);
    }
}
