using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using views.dialogs;

namespace views;

/// <summary>
/// The base of every window and panel. An instance is shown once and hidden once, in the way of the <see cref="BaseView"/> beside
/// it or of the element "view". While it moves it takes no taps, if its outermost element has a <see cref="CanvasGroup"/>.
/// </summary>
public abstract class BaseUIController : BaseViewerController
{
    /// <summary>By then a window has shown enough of itself to be used.</summary>
    const float UnlockDelay = 0.5f;

    [Bound] bool _unlockClickingAfterAnim;

    /// <summary>Panels that are in their place sooner can be used sooner.</summary>
    [Bound] float _unlockDelay = UnlockDelay;

    [Bound] BaseView? _view;
    Sequence? _showing;
    int _lockChanges;

    /// <summary>Raised once the window has come to rest, unless it is already on its way out.</summary>
    public event Action? OnShow;

    /// <summary>Raised once the window is out of sight.</summary>
    public event Action? OnHide;

    /// <summary>The window that this view is; Empty for a panel.</summary>
    public Window ThisWindow { get; private set; }

    /// <summary>The panel that this view is; Empty for a window.</summary>
    public UiPanel ThisPanel { get; internal set; }

    public bool ShowStarted { get; private set; }
    public bool Shown { get; private set; }
    public bool HideInProcess { get; internal set; }

    /// <summary>The window takes no taps, because it moves or is busy.</summary>
    public bool LocalLock
    {
        get;
        set
        {
            field = value;
            _lockChanges++;
            UpdateLock();
        }
    }

    /// <summary>Taps wait for the end of the animation instead of half a second.</summary>
    public bool UnlockClickingAfterAnim { get => _unlockClickingAfterAnim; set => _unlockClickingAfterAnim = value; }

    /// <summary>Still there and not on its way out: worth changing after a wait.</summary>
    public bool UiActive() => Exists && Node.ActiveSelf && !HideInProcess;

    protected CanvasGroup? CanvasGroup { get; private set; }

    /// <summary>To be told what came of the window.</summary>
    protected IWindowClosedCallbackReceiver? ClosedCallbackReceiver { get; private set; }

    /// <summary>Makes room for the message that nobody can be reached, and comes back after it.</summary>
    /// <param name="onRetry">Called first when the player tries again and is online.</param>
    public void ShowNoInternet(Action onRetry) => SystemController.ViewManager.Show<NoInternetWindowController, NoInternetWindowParameter>(
        Window.NoInternet, CreateWayBack(onRetry), withHide: ThisWindow);

    /// <summary>Reads again what it shows.</summary>
    public virtual void Reload() { }

    public virtual AudioClipType GetSoundOnopen() => AudioClipType.window_open;
    public virtual AudioClipType GetSoundClose() => AudioClipType.window_close;

    /// <summary>How the view manager shows it.</summary>
    public virtual async Task Show(object? argument, IWindowClosedCallbackReceiver? receiver = null, Window window = Window.Empty)
    {
        ThisWindow = window;
        ClosedCallbackReceiver = receiver;
        await Show();
    }

    public override async Task Show()
    {
        LocalLock = true;
        ShowStarted = true;
        ReportAction("show");
        _showing = new Sequence().Kept().WithTarget(this);
        double duration = Fill(_showing);
        int lockChange = _lockChanges;
        if (!_unlockClickingAfterAnim) UnlockIn(_unlockDelay, lockChange).Forget();
        await Wait.Seconds(duration);
        EndShowing();
        Shown = true;
        if (_unlockClickingAfterAnim) Unlock(lockChange);
        if (!HideInProcess) OnShow.Tell();
    }

    public override async Task Hide()
    {
        LocalLock = true;
        HideInProcess = true;
        ReportAction("hide");
        EndShowing();
        var hiding = new Sequence().WithTarget(this);
        MakeHideAnimation(hiding);
        await Wait.Seconds(hiding.Duration);
        OnHide.Tell();
    }

    /// <summary>Tells tutorials of a moment that they may wait for or begin with.</summary>
    public static void TriggerCustomEvent(string eventName)
    {
        EventAggregator.Invoke(new TutorialCustomEvent { EventName = eventName });
        EventAggregator.Invoke(new TutorialCustomStartEvent { EventName = eventName });
    }

    /// <summary>Has the window or panel hidden. One that the view manager does not know, as at start-up, just goes.</summary>
    protected void Close()
    {
        if (ThisWindow != Window.Empty) SystemController.ViewManager.Hide(ThisWindow);
        else if (ThisPanel != UiPanel.Empty) SystemController.ViewManager.Hide(ThisPanel);
        else Node.Destroy();
    }

    protected override void OnCreate()
    {
        CanvasGroup = Node.Get<CanvasGroup>();
        _view?.Init();
        PrepareLinks();
    }

    /// <summary>Tells the statistics what the player does here. That it comes and goes, each window or panel tells by itself.</summary>
    protected virtual void ReportAction(string action) { }

    protected virtual NoInternetWindowParameter CreateWayBack(Action onRetry) =>
        new() { Window = ThisWindow, CallbackReceiver = ClosedCallbackReceiver, OnRetry = onRetry };

    /// <summary>Connects the controls, once, before anything is shown.</summary>
    protected virtual void PrepareLinks() { }

    /// <summary>Called before the argument is known. What has to repeat without end belongs elsewhere: the sequence is completed.</summary>
    protected virtual void MakeShowAnimation(Sequence sequence)
    {
        if (_view != null) sequence.Insert(0, _view.GetShowSequence());
    }

    protected virtual void MakeHideAnimation(Sequence sequence)
    {
        if (_view != null) sequence.Insert(0, _view.GetHideSequence());
    }

    double Fill(Sequence sequence)
    {
        try
        {
            MakeShowAnimation(sequence);
            return sequence.Duration;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"Animation of {Node.Name}");
            return UnlockDelay;
        }
    }

    void EndShowing() => _showing?.Kill(complete: Exists);

    async Task UnlockIn(float seconds, int lockChange)
    {
        await Wait.Seconds(seconds);
        Unlock(lockChange);
    }

    /// <summary>Unless somebody has locked the window anew.</summary>
    void Unlock(int lockChange)
    {
        if (lockChange == _lockChanges) LocalLock = false;
    }

    void UpdateLock()
    {
        if (CanvasGroup == null) return;
        CanvasGroup.Interactable = !LocalLock;
        foreach (var scroll in Node.AllBelow<ScrollView>(withInactive: true)) scroll.Enabled = !LocalLock;
    }
}
