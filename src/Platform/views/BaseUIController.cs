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
/// The base class of windows and panels. Each instance is shown and hidden once, with the animation of the <see cref="BaseView"/> on it or on its
/// element "view". If its root has a <see cref="CanvasGroup"/>, it takes no taps while it is moving.
/// </summary>
public abstract class BaseUIController : BaseViewerController
{
    /// <summary>Seconds after which a window can be used.</summary>
    const float UnlockDelay = 0.5f;

    [Bound] bool _unlockClickingAfterAnim;

    /// <summary>Shorter for panels that are in place sooner.</summary>
    [Bound] float _unlockDelay = UnlockDelay;

    [Bound] BaseView? _view;
    Sequence? _showing;
    int _lockChanges;

    /// <summary>Raised when the show animation has ended, unless the window is already closing.</summary>
    public event Action? OnShow;

    /// <summary>Raised when the window has disappeared.</summary>
    public event Action? OnHide;

    /// <summary>The window; Empty for a panel.</summary>
    public Window ThisWindow { get; private set; }

    /// <summary>The panel; Empty for a window.</summary>
    public UiPanel ThisPanel { get; internal set; }

    public bool ShowStarted { get; private set; }
    public bool Shown { get; private set; }
    public bool HideInProcess { get; internal set; }

    /// <summary>Whether the window takes no taps, because it is moving or busy.</summary>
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

    /// <summary>Whether taps are blocked until the end of the animation instead of half a second.</summary>
    public bool UnlockClickingAfterAnim { get => _unlockClickingAfterAnim; set => _unlockClickingAfterAnim = value; }

    /// <summary>Whether it exists and is not closing. Check this after every wait.</summary>
    public bool UiActive() => Exists && Node.ActiveSelf && !HideInProcess;

    protected CanvasGroup? CanvasGroup { get; private set; }

    /// <summary>Receives the window's result.</summary>
    protected IWindowClosedCallbackReceiver? ClosedCallbackReceiver { get; private set; }

    /// <summary>Whether the subject of the window has ended. It then closes, and no other window leads back to it.</summary>
    public virtual bool IsOutdated => false;

    /// <summary>Replaces the window by the message about the missing connection. The window returns afterwards.</summary>
    /// <param name="onRetry">Called first if the player tries again and there is a connection.</param>
    public void ShowNoInternet(Action? onRetry = null) =>
        ConnectionCheck.ShowNoInternet(ThisWindow, ThisWindow, new NoInternetWindowParameter { OnRetry = onRetry });

    /// <summary>Updates everything that is displayed.</summary>
    public virtual void Reload() { }

    public virtual AudioClipType GetSoundOnopen() => AudioClipType.window_open;
    public virtual AudioClipType GetSoundClose() => AudioClipType.window_close;

    /// <summary>Shows the view. Called by the view manager.</summary>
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
        if (ThisWindow != Window.Empty) await LoadPictures(_showing);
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

    /// <summary>Reports a moment for which tutorials can wait, or at which they can begin.</summary>
    public static void TriggerCustomEvent(string eventName)
    {
        EventAggregator.Invoke(new TutorialCustomEvent { EventName = eventName });
        EventAggregator.Invoke(new TutorialCustomStartEvent { EventName = eventName });
    }

    /// <summary>
    /// Closes the window or panel. The player returns to the window that it was opened from, if it leads back there. If the view manager does not
    /// know it, as during the start, it is simply removed.
    /// </summary>
    protected void Close()
    {
        if (ThisWindow != Window.Empty) SystemController.ViewManager.Leave(ThisWindow);
        else if (ThisPanel != UiPanel.Empty) SystemController.ViewManager.Hide(ThisPanel);
        else Node.Destroy();
    }

    /// <summary>Passes the window's result to its receiver. If that fails, the window continues as usual.</summary>
    protected void TellReceiver(bool wasSuccessful = true)
    {
        try
        {
            ClosedCallbackReceiver?.OnWindowClosed(ThisWindow, wasSuccessful);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"Continuing after {ThisWindow}");
        }
    }

    /// <summary>Closes the window without returning to another one, because the player continues elsewhere.</summary>
    protected void CloseToGoOn()
    {
        if (ThisWindow != Window.Empty) SystemController.ViewManager.Hide(ThisWindow);
        else Close();
    }

    protected override void OnCreate()
    {
        CanvasGroup = Node.Get<CanvasGroup>();
        _view?.Init();
        PrepareLinks();
    }

    /// <summary>Reports the player's actions here to the statistics. Each window or panel reports its own opening and closing.</summary>
    protected virtual void ReportAction(string action) { }

    /// <summary>Connects the controls. Called once, before anything is shown.</summary>
    protected virtual void PrepareLinks() { }

    /// <summary>Called before the argument is known. Do not add endless loops, because the sequence is completed at its end.</summary>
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

    /// <summary>The window appears when its pictures are loaded. Its animation begins then.</summary>
    async Task LoadPictures(Sequence showing)
    {
        var loading = Engine.Current.Renderer.ShowWhenLoaded(Node);
        if (loading.IsCompleted) return;
        showing.Pause();
        await loading;
        showing.Play();
    }

    void EndShowing() => _showing?.Kill(complete: Exists);

    async Task UnlockIn(float seconds, int lockChange)
    {
        await Wait.Seconds(seconds);
        Unlock(lockChange);
    }

    /// <summary>Does nothing if the window has been locked again.</summary>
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
