using core;
using model.config;

namespace shop;

/// <summary>With it a window takes over the panel of the coins.</summary>
public static class HardCurrencyPanelInitializer
{
    /// <param name="windowToHide">Makes room for the bank.</param>
    /// <param name="bankCallback">Called when something was bought there.</param>
    /// <param name="isFirstSibling">The other panels are drawn above it.</param>
    /// <param name="bankClose">Called when nothing was.</param>
    public static HardCurrencyPanelController? InitHardCurrencyPanel(Window windowToHide, Action? bankCallback, bool isFirstSibling, Action? bankClose)
    {
        if (BaseController.SystemController.ViewManager.Show(UiPanel.HardCurrencyPanel) is not HardCurrencyPanelController panel) return null;
        if (isFirstSibling) panel.Node.MoveToBack();
        else panel.Node.MoveToFront();
        panel.CustomParameters = new HardCurrencyParameters(windowToHide, bankCallback, bankClose);
        return panel;
    }
}
