using engine.scene;
using engine.ui.controls;
using level.kinds;
using model.config;
using rewards;
using tutorial;

namespace level;

/// <summary>Explains the level of the day, which players can decline.</summary>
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
        // The reward depends on the result, so the bubble only shows a text.
        _rewardBubble?.Init(rewardModel: null, autoHide: true);
        _rewardButton?.Clicked.Add(() => _rewardBubble?.Show());
        _dailySkipButton?.Clicked.Add(() =>
        {
            LevelKind.Current.ReportStart("skip");
            SystemController.ViewManager.Show(Window.DailyLevelsSkipWindow, withHide: ThisWindow);
        });
    }
}
