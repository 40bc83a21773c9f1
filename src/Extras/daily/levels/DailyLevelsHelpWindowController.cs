using System.Globalization;
using engine.scene;
using engine.text;
using tutorial;

namespace daily.levels;

/// <summary>Explains the level of the day, and the number of cups for a minute.</summary>
public sealed class DailyLevelsHelpWindowController : HelpWindowController
{
    [Bound] Label _goalCounter;

    protected override void HandleArguments(HelpEventWindowParameters? argument)
    {
        base.HandleArguments(argument);
        if (SystemController.SystemModel.DailyLevelsModel.rewardsCountByGoal is [var cups, ..]) _goalCounter.Text = cups.ToString(CultureInfo.InvariantCulture);
    }
}
