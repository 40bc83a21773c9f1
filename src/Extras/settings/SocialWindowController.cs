/*
 * Lists the pages and pays for a first visit. PrepareLinks sets up the items and subscribes to
 * their return event. ItemClicked then records the key, closes this window and applies the reward
 * with this controller as the receiver. Once the rewards window closes, OnWindowClosed opens the
 * pages again with the same _promo value.
 */
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.ui.controls;
using model.config;
using rewards;
using views;

namespace settings;

/// <summary>The game's pages on other sites. The argument says whether the window opened automatically.</summary>
public sealed class SocialWindowController : BaseUIController<bool>, IWindowClosedCallbackReceiver
{
    const string Category = "social_window";

    /// <summary>Height of the button that leads back to the settings.</summary>
    const float BackButtonHeight = 130;

    [Bound] List<SocialItemPresenter> _items;
    [Bound] Button _closeButton, _backButton;
    bool _promo;

    /// <summary>Opens the pages again after the reward was shown.</summary>
    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful)
    {
        if (window == Window.RewardsWindow) SystemController.ViewManager.Show<SocialWindowController, bool>(Window.SocialWindow, _promo);
    }

    protected override void HandleArguments(bool promo)
    {
        _promo = promo;
        _backButton.Node.ActiveSelf = !promo;
        // Without the back button, the window gives up the 130 units of height meant for it. The
        // size changes relative to its current value, so a second call would shrink the window
        // again.
        if (promo) Node.SizeDelta -= new Vector2(0, BackButtonHeight);
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(Leave);
        _backButton.Clicked.Add(Leave);
        foreach (var item in _items)
        {
            item.Init();
            item.FocusAfterClick += ItemClicked;
        }
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);

    void Leave()
    {
        if (_promo) Close();
        else SystemController.ViewManager.Show(Window.Settings, withHide: Window.SocialWindow);
        ReportAction("settings_tab");
    }

    void ItemClicked(SocialItemPresenter item)
    {
        // Recorded before the reward is applied, so that the reopened window finds the key as
        // taken and does not offer this reward again.
        SystemController.User.userProfile.SocialRewardsGet.Add(item.Key);
        Close();
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter { RewardModel = item.Reward!, RewardSource = RewardSource.SOCIAL_WIN },
            needWindow: true, new RewardStatisticData("social", item.Key), closedCallbackReceiver: this);
    }
}
