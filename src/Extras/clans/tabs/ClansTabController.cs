using core;
using engine.scene;
using engine.ui;
using model.user;
using views;

namespace clans.tabs;

/// <summary>A tab of the clans' window. All live as long as the window does; one is seen.</summary>
public abstract class ClansTabController : BaseUIController
{
    [Bound] CanvasGroup _group;
    ITutorialWindowTarget? _tutorialWindowTarget;

    public ClansWindowController ClansWindowController { get; private set; } = null!;

    /// <summary>The tab is the one that the player sees now.</summary>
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

    /// <summary>Forgets what the tab kept for when the player comes back.</summary>
    public void ClearData() => Clans.ClearTabData(GetType());

    public virtual Node? GetTutorialElement(string name) => (_tutorialWindowTarget ??= Node.Get<ITutorialWindowTarget>())?.GetTutorialElement(name);

    public virtual Task CustomTutorialAction(string action) => Task.CompletedTask;

    /// <summary>The tab has come into sight. It tells the window when other tabs may be opened.</summary>
    protected abstract void OnActive();

    /// <summary>The tab goes out of sight, or was never in it.</summary>
    protected virtual void OnTabDisabled() { }

    protected override void OnDisable() => OnTabDisabled();

    /// <summary>Kept while other windows take the place of this one.</summary>
    protected T? GetData<T>() where T : ClansTabData => Clans.GetTabData<T>(GetType());

    protected void SaveData(ClansTabData data) => Clans.SaveTabData(GetType(), data);

    void Show(bool isOpen)
    {
        IsOpen = _group.Interactable = _group.TakesTaps = isOpen;
        _group.Alpha = isOpen ? 1 : 0;
    }
}
