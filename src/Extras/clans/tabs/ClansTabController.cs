using core;
using engine.scene;
using engine.ui;
using model.user;
using views;

namespace clans.tabs;

/// <summary>A tab of the clans' window. All tabs exist as long as the window; one is visible.</summary>
public abstract class ClansTabController : BaseUIController
{
    [Bound] CanvasGroup _group;
    ITutorialWindowTarget? _tutorialWindowTarget;

    public ClansWindowController ClansWindowController { get; private set; } = null!;

    /// <summary>Whether the tab is currently visible.</summary>
    protected bool IsOpen { get; private set; }

    protected static ClansController Clans => Features.Get<ClansController>();

    public virtual void Init(ClansWindowController window) => ClansWindowController = window;

    public void Active()
    {
        Show(true);
        OnActive();
    }

    public void Disable()
    {
        OnTabDisabled();
        Show(false);
    }

    /// <summary>Forgets the data that the tab has stored for the player's return.</summary>
    public void ClearData() => Clans.ClearTabData(GetType());

    public virtual Node? GetTutorialElement(string name) => (_tutorialWindowTarget ??= Node.Get<ITutorialWindowTarget>())?.GetTutorialElement(name);

    public virtual Task CustomTutorialAction(string action) => Task.CompletedTask;

    /// <summary>Called when the tab becomes visible. Must let the window open other tabs when this one is ready.</summary>
    protected abstract void OnActive();

    /// <summary>Called when the tab is hidden, including at the start.</summary>
    protected virtual void OnTabDisabled() { }

    protected override void OnDisable() => OnTabDisabled();

    /// <summary>Returns data that is kept while other windows replace this one.</summary>
    protected T? GetData<T>() where T : ClansTabData => Clans.GetTabData<T>(GetType());

    protected void SaveData(ClansTabData data) => Clans.SaveTabData(GetType(), data);

    void Show(bool isOpen)
    {
        IsOpen = _group.Interactable = _group.TakesTaps = isOpen;
        _group.Alpha = isOpen ? 1 : 0;
    }
}
