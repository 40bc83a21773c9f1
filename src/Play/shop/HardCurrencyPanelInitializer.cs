using core;
using model.config;

namespace shop;

/// <summary>Lets a window use the panel with the coins.</summary>
public static class HardCurrencyPanelInitializer
{
    /// <param name="windowToHide">Hidden while the shop is open.</param>
    /// <param name="bankCallback">Called after a purchase.</param>
    /// <param name="isFirstSibling">Whether the other panels are drawn above it.</param>
    /// <param name="bankClose">Called if nothing was bought.</param>
    public static HardCurrencyPanelController? InitHardCurrencyPanel(Window windowToHide, Action? bankCallback, bool isFirstSibling, Action? bankClose)
    {
        if (BaseController.SystemController.ViewManager.Show(UiPanel.HardCurrencyPanel) is not HardCurrencyPanelController panel) return null;
        if (isFirstSibling) panel.Node.MoveToBack();
        else panel.Node.MoveToFront();
        panel.CustomParameters = new HardCurrencyParameters(windowToHide, bankCallback, bankClose);
        return panel;
    }
}
