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

    /// <summary>Holds what is seen even while the interface is hidden.</summary>
    public Node Stage => boot.LoaderCanvas.Node;

    /// <summary>Reads the name of a scene, window or panel as tutorials write it, with a small letter at its beginning.</summary>
    public static bool TryConvertJsonToUiElementName<T>(string jsonName, out T value) where T : struct, Enum
    {
        value = default;
        return jsonName != "" && Enum.TryParse(char.ToUpperInvariant(jsonName[0]) + jsonName[1..], out value);
    }

    /// <summary>What a view's instances are made from; null, and a line in the log, when nobody has made it.</summary>
    static T? Find<T>(string name, ResourceGroup group) where T : Component =>
        group == ResourceGroup.none ? null : SystemController.ResourceManager.GetPrefabByName<T>(name, group);
}
