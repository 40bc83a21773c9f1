using engine;
using engine.scene;
using engine.tasks;
using model.config;
using sound;

namespace views;

/// <summary>The windows, and those that wait for one to close.</summary>
partial class ViewManager
{
    /// <summary>In the order in which they were opened; the first is the current one.</summary>
    readonly List<OpenWindow> _openWindows = [];

    /// <summary>The lowest value comes first, whenever it was asked for.</summary>
    readonly SortedList<Window, WindowArguments> _windowsQueue = [];

    public event Action<Window>? WindowShowing;
    public event Action<Window>? WindowShown;

    /// <summary>Raised as a window begins to hide.</summary>
    public event Action<Window>? WindowHidden;

    /// <summary>Raised when a window is gone, before the next one comes.</summary>
    public event Action<Window>? WindowFullHidden;

    /// <summary>A window has gone and none was waiting, though others may still be open.</summary>
    public event Action? WindowsQueueCompleted;

    public bool IsShowingAnyWindow => _openWindows.Count > 0;

    /// <summary>A window comes as soon as an open one goes.</summary>
    public bool IsWindowWaiting => _windowsQueue.Count > 0;

    public bool IsShowing(Window window) => _openWindows.Exists(open => open.Type == window);

    /// <summary>The open window that was opened first.</summary>
    public Window GetCurrentWindow() => _openWindows.Count > 0 ? _openWindows[0].Type : Window.Empty;

    /// <summary>The node belongs to a window over which another one was opened.</summary>
    public bool IsBelowAnotherWindow(Node node)
    {
        Node? above = node;
        while (above != null && !_openWindows.Exists(open => open.View.Node == above)) above = above.Parent;
        return above != null && _openWindows[^1].View.Node != above;
    }

    /// <summary>Null when it is not open or of another class.</summary>
    public T? Get<T>(Window window) where T : class => _openWindows.Find(open => open.Type == window)?.View as T;

    /// <summary>Opens a window at once, or has it wait until an open one closes. One that is open or waiting already stays as it is.</summary>
    /// <param name="receiver">Given to the window, to be told what came of it.</param>
    /// <param name="parent">Where to place it instead of the usual place.</param>
    /// <param name="withHide">A window that is hidden to make room, or need no longer wait.</param>
    /// <param name="blockSwitchPanel">Leaves the panels as they are.</param>
    /// <param name="forceOpen">Opens it at once, above all others.</param>
    /// <param name="withHideCurrent">Hides the window that was opened first to make room.</param>
    public void Show<TWindow, TParam>(
        Window window, TParam? parameter, IWindowClosedCallbackReceiver? receiver = null, Node? parent = null, Window withHide = Window.Empty,
        bool blockSwitchPanel = false, bool forceOpen = false, bool withHideCurrent = false) where TWindow : BaseUIController<TParam> =>
        Request(new WindowArguments(window, parameter, receiver, !IsActive, parent, withHide, blockSwitchPanel), forceOpen, withHideCurrent);

    /// <inheritdoc cref="Show{TWindow, TParam}(Window, TParam, IWindowClosedCallbackReceiver, Node, Window, bool, bool, bool)"/>
    public void Show(
        Window window, IWindowClosedCallbackReceiver? receiver = null, Node? parent = null, Window withHide = Window.Empty,
        bool blockSwitchPanel = false, bool forceOpen = false, bool withHideCurrent = false) =>
        Request(new WindowArguments(window, null, receiver, !IsActive, parent, withHide, blockSwitchPanel), forceOpen, withHideCurrent);

    public void Hide(Window window) => AsyncHide(window).Forget();

    /// <summary>Ends when the window is gone; at once when it is not open or already on its way out.</summary>
    public async Task AsyncHide(Window window)
    {
        if (_openWindows.Find(open => open.Type == window && !open.View.HideInProcess) is not { } closing) return;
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

    /// <summary>Forgets the windows that wait.</summary>
    public void ClearWindowsQueue() => _windowsQueue.Clear();

    void Request(WindowArguments request, bool forceOpen, bool withHideCurrent)
    {
        _logger.LogInfo($"Request to show win: {request.Type}");
        if (IsShowing(request.Type) && !IsShowing(request.WithHide))
        {
            _logger.LogWarn($"{request.Type} is already showing.");
            return;
        }
        // Nobody makes room for a window that does not exist: the player would be left without one.
        if ((withHideCurrent || request.WithHide != Window.Empty) && FindWindow(request.Type) == null)
        {
            _logger.LogWarn($"There is no window {request.Type}; {(withHideCurrent ? GetCurrentWindow() : request.WithHide)} stays");
            return;
        }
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

    /// <returns>False for a window without a view.</returns>
    bool TryOpen(WindowArguments request)
    {
        var type = request.Type;
        if (FindWindow(type) is not { } prefab) return false;
        if (!request.BlockSwitchPanel) SwitchPanelsTo(viewConfig.GetNeededPanels(type), request.InstantHide, request.Parent);
        if (viewConfig.WindowNeedsBack(type)) Show(UiPanel.BlockingBackground, request.Parent);
        var parent = viewConfig.WindowNotNeedSafeZone(type) ? boot.MainCanvas.Node : request.Parent ?? boot.SafeArea;
        var open = new OpenWindow(type, prefab.Node.Clone(parent).Require<BaseUIController>());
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
            // The window is open even if its opening was cut short.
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
        window.View.Node.Destroy();
        SoundManager.Play(AudioClipType.ui_window_close);
        WindowFullHidden.Tell(window.Type);
    }

    /// <summary>Every window that goes lets one of the waiting ones in.</summary>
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
        foreach (var open in _openWindows.ToArray()) Remove(open);
    }

    /// <summary>The backdrop stays as long as any open window stands out from it.</summary>
    void UpdateBackdrop()
    {
        if (!NeedsBackdrop) Hide(UiPanel.BlockingBackground);
    }

    bool NeedsBackdrop => _openWindows.Exists(open => viewConfig.WindowNeedsBack(open.Type));

    sealed record OpenWindow(Window Type, BaseUIController View);
}
