using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using level.prelose;
using model.config;
using model.user;
using rewards;
using views;
using views.texts;

namespace hud;

/// <summary>
/// The energy for levels outside the town, and the time until more arrives. A tap opens the window with more energy, which leads back to the hub.
/// </summary>
public sealed class EventLivesPanelController : BaseUIController, IRewardFlyTargetProvider, IWindowClosedCallbackReceiver
{
    const float MoveTime = 0.3f;

    /// <summary>The way to the place below the coins, where the windows that sell energy do not cover the panel.</summary>
    static readonly Vector2 WayBelowCoins = new(-310, -104);

    [Bound] Label _livesCount, _timer;
    [Bound] Button _trigger;
    [Bound] Node _rewardFlyTarget, _body;

    /// <summary>The text in front of the time.</summary>
    [Bound] Node _nextInText;

    bool _isBelowCoins;

    public Node RewardFlyTarget => _rewardFlyTarget;
    public Node AnimatableTransform => Node;

    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful) => SystemController.ViewManager.Show(Window.EventHubWindow);

    protected override void PrepareLinks()
    {
        _trigger.Clicked.Add(() =>
        {
            bool isInHub = SystemController.ViewManager.IsShowing(Window.EventHubWindow);
            SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(
                Window.EventLivesRestore, false, isInHub ? this : null, withHide: isInHub ? Window.EventHubWindow : Window.Empty);
        });
        _timer.CountDown(static () => LifeController.CalcTimeForNextLife(LifeDataType.Event) is > 0 and var untilNext
            ? TimeLeft.Clock(untilNext)
            : TimeLeft.Say(LocalizationManager.GetTranslation("Event_LevelInfoWindow_EventLivesMax")));
        ShowLives();
    }

    protected override void OnUpdate() => ShowLives();

    void ShowLives()
    {
        var views = SystemController.ViewManager;
        bool isOnSale = views.IsShowing(Window.EventLivesRestore) || views.IsShowing(Window.NotEnoughEventLives);
        if (isOnSale != _isBelowCoins && !HideInProcess) Move(isOnSale);
        // During a level, more energy is of no use until the player gives up.
        _timer.Node.Parent!.ActiveSelf = !PreloseController.IsShown;
        _trigger.Node.ActiveSelf = !PreloseController.IsShown && !isOnSale;
        _livesCount.Text = SystemController.User.additionalLives.GetDelayedValue(LifeDataType.Event).ToString(CultureInfo.InvariantCulture);
        _nextInText.ActiveSelf = LifeController.CalcTimeForNextLife(LifeDataType.Event) > 0;
    }

    /// <summary>Moves the panel there or back; at once while it is still appearing.</summary>
    void Move(bool belowCoins)
    {
        _isBelowCoins = belowCoins;
        _body.TweenAnchored(belowCoins ? WayBelowCoins : Vector2.Zero, Shown ? MoveTime : 0);
    }
}
