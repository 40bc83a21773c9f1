using engine;
using engine.scene;
using engine.tasks;
using engine.ui;
using model.config;
using sound;

namespace views;

/// <summary>Manages the open windows, and those that wait for one to close.</summary>
partial class ViewManager
{
    const float WindowFadeTime = 0.2f;

    /// <summary>In the order in which they were opened. The first one is the current window.</summary>
    readonly List<OpenWindow> _openWindows = [];

    /// <summary>Sorted by value, regardless of the order of requests.</summary>
    readonly SortedList<Window, WindowArguments> _windowsQueue = [];

    public event Action<Window>? WindowShowing;
    public event Action<Window>? WindowShown;

    /// <summary>Raised when a window starts to hide.</summary>
    public event Action<Window>? WindowHidden;

    /// <summary>Raised when a window has disappeared, before the next one opens.</summary>
    public event Action<Window>? WindowFullHidden;

    /// <summary>Raised when a window has disappeared and none was waiting, although others may still be open.</summary>
    public event Action? WindowsQueueCompleted;

    public bool IsShowingAnyWindow => _openWindows.Count > 0;

    /// <summary>Whether a window is waiting for an open one to close.</summary>
    public bool IsWindowWaiting => _windowsQueue.Count > 0;

    public bool IsShowing(Window window) => _openWindows.Exists(open => open.Type == window);

    /// <summary>Returns the window that was opened first.</summary>
    public Window GetCurrentWindow() => _openWindows.Count > 0 ? _openWindows[0].Type : Window.Empty;

    /// <summary>Whether the node belongs to a window that is covered by another one.</summary>
    public bool IsBelowAnotherWindow(Node node)
    {
        Node? above = node;
        while (above != null && !_openWindows.Exists(open => open.View.Node == above)) above = above.Parent;
        return above != null && _openWindows[^1].View.Node != above;
    }

    /// <summary>Returns null if it is not open or has another class.</summary>
    public T? Get<T>(Window window) where T : class => _openWindows.Find(open => open.Type == window)?.View as T;

    /// <summary>Opens a window immediately, or when an open one closes. Does nothing if it is already open or waiting.</summary>
    /// <param name="receiver">Passed on to the window; receives its result.</param>
    /// <param name="parent">A parent to use instead of the usual one.</param>
    /// <param name="withHide">A window to replace; if it is waiting, it is discarded.</param>
    /// <param name="blockSwitchPanel">Whether to leave the panels unchanged.</param>
    /// <param name="forceOpen">Whether to open it immediately above all others.</param>
    /// <param name="withHideCurrent">Whether to replace the window that was opened first.</param>
    /// <param name="leadsTo">The window that opens when this one closes, as it is now. Without it, the way back of the replaced window is kept.</param>
    public void Show<TWindow, TParam>(
        Window window, TParam? parameter, IWindowClosedCallbackReceiver? receiver = null, Node? parent = null, Window withHide = Window.Empty,
        bool blockSwitchPanel = false, bool forceOpen = false, bool withHideCurrent = false, Window leadsTo = Window.Empty)
        where TWindow : BaseUIController<TParam> => Request(
            AddWayBack(new WindowArguments(window, parameter, receiver, !IsActive, parent, withHide, blockSwitchPanel), leadsTo, withHideCurrent),
            forceOpen, withHideCurrent);

    /// <inheritdoc cref="Show{TWindow, TParam}(Window, TParam, IWindowClosedCallbackReceiver, Node, Window, bool, bool, bool, Window)"/>
    public void Show(
        Window window, IWindowClosedCallbackReceiver? receiver = null, Node? parent = null, Window withHide = Window.Empty,
        bool blockSwitchPanel = false, bool forceOpen = false, bool withHideCurrent = false, Window leadsTo = Window.Empty) => Request(
            AddWayBack(new WindowArguments(window, null, receiver, !IsActive, parent, withHide, blockSwitchPanel), leadsTo, withHideCurrent),
            forceOpen, withHideCurrent);

    /// <summary>Closes a window without opening the one that it leads back to, unlike <see cref="Leave"/>.</summary>
    public void Hide(Window window) => AsyncHide(window).Forget();

    /// <summary>Completes when the window has disappeared; immediately if it is not open or already closing.</summary>
    public async Task AsyncHide(Window window)
    {
        if (FindNotHiding(window) is not { } closing) return;
        closing.View.HideInProcess = true;
        WindowHidden.Tell(window);
        if (closing.View.Exists)
        {
            SoundManager.Play(closing.View.GetSoundClose());
            await PlayHide(closing.View);
        }
        if (!_openWindows.Contains(closing)) return;
        Remove(closing);
        ShowNextWindow();
    }

    public void HideActiveWindow() => Hide(GetCurrentWindow());
    public Task HideAsyncActiveWindow() => AsyncHide(GetCurrentWindow());

    /// <summary>Fades the open windows out or in. They stay open while something else is shown in their place.</summary>
    public void SetWindowsVisible(bool value)
    {
        foreach (var open in _openWindows)
            if (!open.View.HideInProcess) open.View.Node.GetOrAdd<CanvasGroup>().TweenAlpha(value ? 1 : 0, WindowFadeTime);
    }

    /// <summary>
    /// Discards all waiting windows, except for those of rewards and cards that the player already has, because the player continues elsewhere.
    /// </summary>
    public void ClearWindowsQueue()
    {
        _pendingWayBack = null;
        Window[] useless = [.. _windowsQueue.Keys.Where(static window => window is not (Window.RewardsWindow or Window.CollectiblesMT))];
        foreach (var window in useless) _windowsQueue.Remove(window);
    }

    /// <summary>Reads the view of a window that will probably open soon, unless its content is not loaded yet.</summary>
    public static void ReadAhead(Window window)
    {
        var resources = SystemController.ResourceManager;
        if (resources.IsResourceGroupLoaded(resources.GetResourceGroup(window))) FindWindow(window);
    }

    void Request(WindowArguments request, bool forceOpen, bool withHideCurrent)
    {
        _logger.LogInfo($"Request to show win: {request.Type}");
        if (IsShowing(request.Type) && !IsShowing(request.WithHide))
        {
            _logger.LogWarn($"{request.Type} is already showing.");
            return;
        }
        // Don't replace a window by one that does not exist, because the player would be left with none.
        if ((withHideCurrent || request.WithHide != Window.Empty) && FindWindow(request.Type) == null)
        {
            _logger.LogWarn($"There is no window {request.Type}; {(withHideCurrent ? GetCurrentWindow() : request.WithHide)} stays");
            return;
        }
        // The window has taken over the way back.
        _pendingWayBack = null;
        if (forceOpen || !IsShowingAnyWindow)
        {
            _windowsQueue.Remove(request.WithHide);
            TryOpen(request);
            return;
        }
        if (!_windowsQueue.TryAdd(request.Type, request)) _logger.LogWarn($"{request.Type} is already in queue.");
        if (IsShowing(request.WithHide)) Hide(request.WithHide);
        else if (withHideCurrent) HideActiveWindow();
        else _windowsQueue.Remove(request.WithHide);
    }

    /// <returns>False if the window has no view.</returns>
    bool TryOpen(WindowArguments request)
    {
        var type = request.Type;
        if (FindWindow(type) is not { } prefab) return false;
        if (!request.BlockSwitchPanel) SwitchPanelsTo(viewConfig.GetNeededPanels(type), request.InstantHide, request.Parent);
        if (viewConfig.WindowNeedsBack(type)) Show(UiPanel.BlockingBackground, request.Parent);
        var parent = viewConfig.WindowNotNeedSafeZone(type) ? boot.MainCanvas.Node : request.Parent ?? boot.SafeArea;
        var open = new OpenWindow(request, _pool.GetFromPool(prefab, type, parent));
        _openWindows.Add(open);
        WindowShowing.Tell(type);
        PlayShow(open, request).Forget();
        return true;
    }

    static BaseUIController? FindWindow(Window type) => Find<BaseUIController>(type.ToString(), SystemController.ResourceManager.GetResourceGroup(type));

    async Task PlayShow(OpenWindow open, WindowArguments request)
    {
        SoundManager.Play(open.View.GetSoundOnopen());
        try
        {
            await open.View.Show(request.Argument, request.ClosedCallbackReceiver, open.Type);
        }
        catch (OperationCanceledException)
        {
            // The window is open even if its opening was interrupted.
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"Showing the window {open.Type}");
            if (!_openWindows.Contains(open)) return;
            Remove(open);
            ShowNextWindow();
            return;
        }
        if (!open.View.HideInProcess) WindowShown.Tell(open.Type);
    }

    static async Task PlayHide(BaseUIController view)
    {
        try
        {
            await view.Hide();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"Hiding {view.Node.Name}");
        }
    }

    void Remove(OpenWindow window)
    {
        _openWindows.Remove(window);
        _pool.ReturnToPool(window.View, window.Type);
        SoundManager.Play(AudioClipType.ui_window_close);
        WindowFullHidden.Tell(window.Type);
    }

    /// <summary>Every closing window opens one of those that wait.</summary>
    void ShowNextWindow()
    {
        while (_windowsQueue.Count > 0)
        {
            var next = _windowsQueue.GetValueAtIndex(0);
            _windowsQueue.RemoveAt(0);
            if (!TryOpen(next)) continue;
            UpdateBackdrop();
            return;
        }
        WindowsQueueCompleted.Tell();
        if (!IsShowingAnyWindow) SwitchPanelsTo(CurrentScene);
        UpdateBackdrop();
    }

    void CloseAllWindows()
    {
        _windowsQueue.Clear();
        _pendingWayBack = null;
        foreach (var open in _openWindows.ToArray()) Remove(open);
    }

    /// <summary>The backdrop is needed as long as any open window uses it.</summary>
    void UpdateBackdrop()
    {
        if (!NeedsBackdrop) Hide(UiPanel.BlockingBackground);
    }

    bool NeedsBackdrop => _openWindows.Exists(open => viewConfig.WindowNeedsBack(open.Type));

    OpenWindow? FindNotHiding(Window window) => _openWindows.Find(open => open.Type == window && !open.View.HideInProcess);

    sealed record OpenWindow(WindowArguments Request, BaseUIController View)
    {
        public Window Type => Request.Type;
    }
}
