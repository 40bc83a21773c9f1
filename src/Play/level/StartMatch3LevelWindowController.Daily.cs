using engine.scene;
using engine.ui.controls;
using level.kinds;
using model.config;
using rewards;
using tutorial;

namespace level;

/// <summary>The level of the day is explained, and need not be taken.</summary>
partial class StartMatch3LevelWindowController
{
    [Bound] Button? _infoButton, _dailySkipButton, _rewardButton;
    [Bound] RewardBubblePresenter? _rewardBubble;

    void PrepareDailyLinks()
    {
        _infoButton?.Clicked.Add(() =>
        {
            LevelKind.Current.ReportStart("how_to_play");
            HelpWindowController.Open(LevelKind.Current.HelpWindow, ThisWindow);
        });
        // What the level pays depends on how it goes: the bubble has only its text.
        _rewardBubble?.Init(rewardModel: null, autoHide: true);
        _rewardButton?.Clicked.Add(() => _rewardBubble?.Show());
        _dailySkipButton?.Clicked.Add(() =>
        {
            LevelKind.Current.ReportStart("skip");
            SystemController.ViewManager.Show(Window.DailyLevelsSkipWindow, withHide: ThisWindow);
        });
    }
}
