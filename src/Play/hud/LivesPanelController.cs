using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using model.user;
using rewards;
using views.texts;
using views;
using static level.LifeController;

namespace hud;

/// <summary>The player's lives. Once per scene, a strip shows when the next life arrives, or how long lives are unlimited.</summary>
public sealed class LivesPanelController : BaseUIController, IRewardFlyTargetProvider, IWindowClosedCallbackReceiver
{
    const float StripTime = 0.3f;

    [Bound] Button _trigger;
    [Bound] Label _livesCountTf, _timerTf;
    [Bound] Node _infinityImage, _rewardFlyTarget;
    [Bound] Node? _timerPanel;

    /// <summary>The window that was open when the player asked for more lives.</summary>
    Window _besideWindow;

    /// <summary>Whether it has a button for more lives. A window that must not be interrupted turns this off.</summary>
    public bool OffersLives { get; set; } = true;

    public Node RewardFlyTarget => _rewardFlyTarget;
    public Node AnimatableTransform => Node;

    static AdditionalLivesData Lives => SystemController.User.additionalLives;
    static bool IsFull => Lives.GetLifeData(LifeDataType.Default).Value >= Lives.GetMaxLivesCount(LifeDataType.Default);

    /// <summary>Adds the strip to the animation of the panel's owner.</summary>
    public void ShowTimer(Sequence sequence)
    {
        bool isWorthKnowing = Lives.GetLifeData(LifeDataType.Default).Value < 1 || Lives.GetDelayedEndlessValue(LifeDataType.Default) > 0;
        _timerPanel?.ActiveSelf = isWorthKnowing && WasLifePanelShowed != LifePanel.Shown;
        if (_timerPanel is not { ActiveSelf: true } strip) return;
        float end = 3;
        if (WasLifePanelShowed == LifePanel.InProcess) strip.Scale = Vector2.One;
        else
        {
            WasLifePanelShowed = LifePanel.InProcess;
            strip.Scale = Vector2.UnitY;
            sequence.Insert(0.5, strip.TweenScale(1, StripTime));
            end = 4;
        }
        sequence.InsertCall(end, static () => WasLifePanelShowed = LifePanel.Shown);
        sequence.Insert(end, strip.TweenScale(Vector2.UnitY, StripTime)).OnComplete(() => strip.ActiveSelf = false);
    }

    public void HideTimer() => _timerPanel?.ActiveSelf = false;

    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful) => SystemController.ViewManager.Show(_besideWindow);

    protected override void PrepareLinks()
    {
        _trigger.Clicked.Add(OfferLives);
        _timerTf.CountDown(static () => ReadTime());
        ShowLives();
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        ShowTimer(sequence);
    }

    protected override void OnUpdate() => ShowLives();

    void OfferLives()
    {
        var views = SystemController.ViewManager;
        // A busy window must not be replaced: a friend's life that is still on its way would find no room after a refill.
        if (views.Get<BaseUIController>(views.GetCurrentWindow()) is { LocalLock: true, HideInProcess: false }) return;
        StatisticController.SendActionsEvent("buy_lifes", "open");
        _besideWindow = views.GetCurrentWindow();
        views.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, false, _besideWindow == Window.Empty ? null : this, withHide: _besideWindow);
    }

    void ShowLives()
    {
        int count = GetLives(LifeDataType.Default).Value;
        bool isEndless = Lives.GetDelayedEndlessValue(LifeDataType.Default) > 0;
        _livesCountTf.Node.ActiveSelf = !isEndless;
        _livesCountTf.Text = count.ToString(CultureInfo.InvariantCulture);
        _infinityImage.ActiveSelf = isEndless;
        // During a level, more lives are of no use.
        _trigger.Node.ActiveSelf = OffersLives && !isEndless && !IsFull && SystemController.ViewManager.CurrentSceneIsMeta;
    }

    static TimeLeft ReadTime() =>
        Lives.GetDelayedEndlessValue(LifeDataType.Default) is > 0 and var endless ? TimeLeft.Of(endless)
        : IsFull ? TimeLeft.Say(ScriptLocalization.General_Text_Lives_Full)
        : TimeLeft.Clock(CalcTimeForNextLife(LifeDataType.Default));
}
