/*
 * Passes the actions reported by the help window on to the tower's statistics, if the tower is
 * running.
 */
using core;
using tutorial;

namespace events.skill;

/// <summary>Explains the tower.</summary>
public sealed class SkillEventHelpWindowController : HelpWindowController
{
    protected override void Report(string action)
    {
        base.Report(action);
        Features.Get<LocalEventsController>().GetEventController<SkillEventController>()?.SendStatistic("skill_event_how_to_play", action);
    }
}
