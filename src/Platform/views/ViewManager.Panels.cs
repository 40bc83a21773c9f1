using engine;
using engine.scene;
using engine.tasks;
using model.config;

namespace views;

partial class ViewManager
{
    /// <summary>Includes panels that are being hidden.</summary>
    readonly Dictionary<UiPanel, BaseUIController> _panels = [];
    bool _skipsPanelUpdate;

    public event Action<UiPanel>? PanelShown;

    /// <summary>Raised when a panel starts to hide.</summary>
    public event Action<UiPanel>? PanelHidden;

    /// <summary>If off, scenes and windows do not change the panels.</summary>
    public bool ShowPanels { get; set; } = true;

    /// <summary>Includes panels that are being hidden.</summary>
    public bool IsShowing(UiPanel panel) => _panels.ContainsKey(panel);

    /// <summary>Returns null if it is not shown or has another class.</summary>
    public T? Get<T>(UiPanel panel) where T : class => _panels.GetValueOrDefault(panel) as T;

    /// <returns>The new or existing panel; null if it has no view.</returns>
    public BaseUIController? Show(UiPanel panel, Node? parent = null)
    {
        if (_panels.GetValueOrDefault(panel) is { Exists: true, HideInProcess: false } shown)
        {
            PanelShown.Tell(panel);
            return shown;
        }
        return Open(panel, parent, static view => view.Show());
    }

    /// <returns>Null if the panel already exists or has no view.</returns>
    public TPanel? Show<TPanel, TParam>(UiPanel panel, TParam? parameter, IWindowClosedCallbackReceiver? receiver = null)
        where TPanel : BaseUIController<TParam>
    {
        if (!IsShowing(panel)) return Open(panel, null, view => view.Show(parameter, receiver)) as TPanel;
        _logger.LogWarn($"{panel} is already showing.");
        return null;
    }

    public void Hide(UiPanel panel, bool instant = false)
    {
        if (!_panels.TryGetValue(panel, out var view)) return;
        if (instant) Remove(panel, view);
        else if (!view.HideInProcess) PlayHide(panel, view).Forget();
        else return;
        PanelHidden.Tell(panel);
    }

    public void HidePanels(bool instant, params IReadOnlyCollection<UiPanel> exceptPanels)
    {
        foreach (var panel in _panels.Keys.Except(exceptPanels).ToArray()) Hide(panel, instant);
    }

    /// <summary>Shows the panels of the scene and hides all others.</summary>
    public void UpdatePanelsForCurrentScene()
    {
        if (!_skipsPanelUpdate) SwitchPanelsTo(CurrentScene);
        _skipsPanelUpdate = false;
    }

    /// <summary>Makes the next <see cref="UpdatePanelsForCurrentScene"/> do nothing.</summary>
    public void DontUpdatePanels() => _skipsPanelUpdate = true;

    /// <summary>Updates the contents of all panels.</summary>
    public void ReloadPanels()
    {
        foreach (var view in _panels.Values.ToArray()) view.Reload();
    }

    void SwitchPanelsTo(Scene scene) => SwitchPanelsTo(viewConfig.GetNeededPanels(scene), instantHide: false, parent: null);

    void SwitchPanelsTo(IReadOnlyCollection<UiPanel> panels, bool instantHide, Node? parent)
    {
        if (!ShowPanels) return;
        foreach (var panel in panels) Show(panel, parent);
        HidePanels(instantHide, NeedsBackdrop ? [.. panels, UiPanel.BlockingBackground] : panels);
    }

    BaseUIController? Open(UiPanel panel, Node? parent, Func<BaseUIController, Task> show)
    {
        if (_panels.TryGetValue(panel, out var old)) Remove(panel, old);
        if (Find<BaseUIController>(panel.ToString(), SystemController.ResourceManager.GetResourceGroup(panel)) is not { } prefab) return null;
        var view = _pool.GetFromPool(prefab, panel, parent ?? FindPlace(panel));
        view.ThisPanel = panel;
        _panels[panel] = view;
        show(view).Forget();
        PanelShown.Tell(panel);
        return view;
    }

    Node FindPlace(UiPanel panel) =>
        viewConfig.IsMatch3Panel(panel) ? boot.Match3SafeArea
        : viewConfig.PanelNotNeedSafeZone(panel) ? boot.MainCanvas.Node
        : boot.SafeArea;

    async Task PlayHide(UiPanel panel, BaseUIController view)
    {
        await PlayHide(view);
        Remove(panel, view);
    }

    /// <summary>The panel may have been shown again while the old one was hiding.</summary>
    void Remove(UiPanel panel, BaseUIController view)
    {
        if (_panels.GetValueOrDefault(panel) == view) _panels.Remove(panel);
        _pool.ReturnToPool(view, panel);
    }
}
