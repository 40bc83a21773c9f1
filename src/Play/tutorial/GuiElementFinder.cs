using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using model.config;
using views;

namespace tutorial;

/// <summary>Finds the targets of tutorials and speech bubbles by the names in their scripts, as soon as they are on screen.</summary>
public sealed class GuiElementFinder : BaseController
{
    /// <param name="target">Name of a panel or window. Its first letter may be lower-case.</param>
    /// <param name="timeout">Seconds of game time; 0 for no limit.</param>
    /// <returns>Null if it does not appear in time.</returns>
    public static async Task<BaseUIController?> FindGuiTarget(string target, float timeout, CancellationToken cancel = default)
    {
        if (!HasView(target))
        {
            Log.Warning($"There is no panel or window '{target}'");
            return null;
        }
        double end = timeout > 0 ? Engine.Current.Clock.Time + timeout : double.MaxValue;
        while (FindOpen(target) is not { Shown: true })
        {
            await Wait.NextFrame(cancel);
            if (Engine.Current.Clock.Time > end) return null;
        }
        return FindOpen(target);
    }

    /// <summary>Whether a view for the panel or window exists.</summary>
    public static bool HasView(string target)
    {
        var resources = SystemController.ResourceManager;
        return ViewManager.TryConvertJsonToUiElementName<UiPanel>(target, out var panel) ? resources.GetResourceGroup(panel) != ResourceGroup.none
            : ViewManager.TryConvertJsonToUiElementName<Window>(target, out var window) && resources.GetResourceGroup(window) != ResourceGroup.none;
    }

    /// <summary>Returns the panel or window if it is open.</summary>
    public static BaseUIController? FindOpen(string target) =>
        ViewManager.TryConvertJsonToUiElementName<UiPanel>(target, out var panel) ? SystemController.ViewManager.Get<BaseUIController>(panel)
        : ViewManager.TryConvertJsonToUiElementName<Window>(target, out var window) ? SystemController.ViewManager.Get<BaseUIController>(window)
        : null;

    /// <inheritdoc cref="FindGuiTarget"/>
    public static async Task<Node?> FindGuiElement(string target, string element, float timeout, CancellationToken cancel = default) =>
        FindGuiElement(await FindGuiTarget(target, timeout, cancel), element);

    /// <summary>Asks the view itself first, then the other components of its root.</summary>
    public static Node? FindGuiElement(BaseUIController? view, string element)
    {
        if (view == null) return null;
        foreach (var target in view.Node.Components.OfType<ITutorialWindowTarget>().OrderByDescending(one => one == view))
        {
            try
            {
                if (target.GetTutorialElement(element) is { } found) return found;
            }
            catch (Exception failure)
            {
                Log.Warning($"Can't get element, {failure.Message}");
            }
        }
        return null;
    }

    public static (Vector2 Place, float Scale)? FindPosInWorld(string element) =>
        SystemController.ViewManager.GetSceneController<ITutorialSceneTarget>()?.GetTutorialPos(element);
}
