using core;
using engine;
using engine.scene;
using engine.tasks;
using hud;
using model.config;
using tutorial;
using views;

namespace spares.hud;

/// <summary>Icons of features in the lower right corner of the world. No feature has one yet.</summary>
public sealed class HudBottomRightPanel : BaseUIController, ITutorialWindowTarget
{
    readonly Dictionary<UiPanel, BaseUIController> _icons = [];

    [Bound] Node _container;

    public override async Task Show()
    {
        foreach (var provider in Features.All<IHaveHudBottomRightPanel>())
            if (provider.CanShowHudBottomRightPanel) ShowIcon(provider.HudBottomRightPanelName, provider.HudBottomRightPanelResourceGroup);
        await base.Show();
    }

    /// <summary>Does nothing if the icon's content is not downloaded.</summary>
    public void ShowIcon(UiPanel name, ResourceGroup group)
    {
        if (!SystemController.ExpansionController.IsPackDownloaded(group)) return;
        if (SystemController.ResourceManager.InstantiatePrefabByName<BaseUIController>(name.ToString(), group, _container) is not { } icon) return;
        _icons[name] = icon;
        EventAggregator.Invoke(new EventIconShown(name.ToString()));
        icon.Show().Forget();
    }

    public IHaveHudMTAnimation? GetIcon(UiPanel name)
    {
        if (_icons.TryGetValue(name, out var icon)) return icon as IHaveHudMTAnimation;
        Log.Error($"{name} not found in {Node.Name}");
        return null;
    }

    /// <summary>Returns an icon by its name, otherwise the whole panel.</summary>
    public Node? GetTutorialElement(string elementName) =>
        Enum.TryParse(elementName, out UiPanel name) && _icons.TryGetValue(name, out var icon) ? icon.Node : Node;
}
