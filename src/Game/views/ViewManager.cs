using core;
using engine.scene;
using model.config;

namespace views;

/// <summary>
/// Shows and hides what the player sees: one scene, the windows, of which others wait until an open one closes, and the panels
/// that belong to them. A view that is missing or fails is logged and left out; the others go on.
/// </summary>
public sealed partial class ViewManager(BootScene boot, IViewConfig viewConfig) : BaseController
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("view_manager_logger");

    /// <summary>Above scene and panels, for what is neither a window nor a panel.</summary>
    public Node Canvas => boot.MainCanvas.Node;

    /// <summary>What a view's instances are made from; null, and a line in the log, when nobody has made it.</summary>
    static T? Find<T>(string name, ResourceGroup group) where T : Component =>
        group == ResourceGroup.none ? null : SystemController.ResourceManager.GetPrefabByName<T>(name, group);
}
