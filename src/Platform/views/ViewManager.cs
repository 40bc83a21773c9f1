using core;
using engine.scene;
using model.config;

namespace views;

/// <summary>
/// Shows and hides scenes, windows and panels: there is one scene, windows that may wait for each other, and the panels that belong to them. Missing
/// or failing views are logged and left out.
/// </summary>
public sealed partial class ViewManager(BootScene boot, IViewConfig viewConfig) : BaseController
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("view_manager_logger");
    readonly UIPool _pool = new(boot.MainCanvas.Node);

    /// <summary>Above the scene and its panels, for everything that is neither a window nor a panel.</summary>
    public Node Canvas => boot.MainCanvas.Node;

    /// <summary>For everything that stays visible while the interface is hidden.</summary>
    public Node Stage => boot.LoaderCanvas.Node;

    /// <summary>Reads the name of a scene, window or panel as written in tutorials, where it begins with a lower-case letter.</summary>
    public static bool TryConvertJsonToUiElementName<T>(string jsonName, out T value) where T : struct, Enum
    {
        value = default;
        return jsonName != "" && Enum.TryParse(char.ToUpperInvariant(jsonName[0]) + jsonName[1..], out value);
    }

    /// <summary>Returns the template of a view. A missing one gives null and is logged.</summary>
    static T? Find<T>(string name, ResourceGroup group) where T : Component =>
        group == ResourceGroup.none ? null : SystemController.ResourceManager.GetPrefabByName<T>(name, group);
}
