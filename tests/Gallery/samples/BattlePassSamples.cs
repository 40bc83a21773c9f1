using core;
using events;
using model.config;
using model.events;

namespace gallery.samples;

/// <summary>What is told of the season; its other windows open once one runs, as in .ci/season.script.</summary>
static class BattlePassSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["BattlePassAnnounceWindow"] = static game => game.ViewManager.Show<AnnounceEventWindowController, BaseLocalEventAnnounceModel>(
            Window.BattlePassAnnounceWindow, game.SystemModel.LocalEventsAnnounceModel.events.Find(static promise => promise.entityType == AnnounceEntity.BattlePass)),
        ["BattlePassHelpWindow"] = static game => game.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.BattlePassHelpWindow, new HelpEventWindowParameters(Window.BattlePassHelpWindow)),
    };
}
