/*
 * Wires the buttons for help and for skipping the daily level. Either may be missing from the
 * window's layout, and its wiring is then passed over.
 */
using engine.scene;
using engine.ui.controls;
using game.flow.levels;
using game.progression;
using model.config;
using ui.events;

namespace ui.level;

/// <summary>The level of the day is explained, and need not be taken.</summary>
partial class StartMatch3LevelWindowController
{
    [Bound] Button? _infoButton, _dailySkipButton;

    void PrepareDailyLinks()
    {
        _infoButton?.Clicked.Add(() =>
        {
            // Help opens for whichever kind of level is current at the click, but only the daily
            // one is counted.
            if (LevelKind.Current is DailyLevel) DailyLevelsController.SendStatistic("daily_level_prestart", "how_to_play");
            HelpWindowController.Open(LevelKind.Current.HelpWindow, ThisWindow);
        });
        _dailySkipButton?.Clicked.Add(() =>
        {
            DailyLevelsController.SendStatistic("daily_level_prestart", "skip");
            SystemController.ViewManager.Show(Window.DailyLevelsSkipWindow, withHide: ThisWindow);
        });
    }
}
