using engine.scene;
using views;

namespace hud;

/// <summary>The place for offers at the right edge of the world. Other panels can temporarily use it.</summary>
public sealed class SalesIconsContainer : BaseUIController, ITutorialWindowTarget, IHaveHudMTElements
{
    /// <summary>Template that is copied whenever the offers are shown.</summary>
    [Bound] SalesIconsPanelController _salesPanel;

    public BaseUIController? CurrentPanelController { get; private set; }

    public bool ShowingDefaultPanel => CurrentPanelController is SalesIconsPanelController;

    public override Task Show() => Task.WhenAll(base.Show(), ShowSales());

    /// <summary>Replaces the current panel by another one, which is a child of this container.</summary>
    public async Task SwitchPanel(BaseUIController panel)
    {
        await HideCurrentPanel();
        if (UiActive() && panel.Exists) await Place(panel);
    }

    /// <summary>Shows the offers again, after another panel has used their place.</summary>
    public async Task SwitchPanelToDefault()
    {
        if (ShowingDefaultPanel) return;
        await HideCurrentPanel();
        if (UiActive()) await ShowSales();
    }

    public override Task Hide()
    {
        (CurrentPanelController as IPassingPanel)?.SpeedUpHide();
        return Task.WhenAll(HideCurrentPanel(), base.Hide());
    }

    public Node? GetTutorialElement(string elementName) => (CurrentPanelController as SalesIconsPanelController)?.GetTutorialElement(elementName);

    public (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature) =>
        (CurrentPanelController as SalesIconsPanelController)?.FindHudMTElement(feature);

    Task ShowSales() => Place(_salesPanel.Node.Clone(Node).Require<SalesIconsPanelController>());

    Task Place(BaseUIController panel)
    {
        CurrentPanelController = panel;
        return panel.Show();
    }

    async Task HideCurrentPanel()
    {
        var panel = CurrentPanelController;
        CurrentPanelController = null;
        if (panel is not { Exists: true }) return;
        await panel.Hide();
        if (panel is SalesIconsPanelController { Exists: true }) panel.Node.Destroy();
    }
}
