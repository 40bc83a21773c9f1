using engine.scene;

namespace engine.input;

/// <summary>Finds the handlers of an event and calls them. A failing handler does not affect the others.</summary>
static class Handlers
{
    /// <summary>The first active component of that kind on the node.</summary>
    public static T? On<T>(Node node) where T : class
    {
        foreach (var component in node.ComponentList)
            if (component is T handler && component.IsActive) return handler;
        return null;
    }

    /// <summary>Finds the nearest node with such a component, upwards from the node itself.</summary>
    public static Node? FindAbove<T>(Node? node) where T : class
    {
        while (node != null && On<T>(node) == null) node = node.Parent;
        return node;
    }

    public static void Tell<T>(Node? node, Action<T> call) where T : class =>
        Tell<T, Action<T>>(node, call, static (handler, call) => call(handler));

    public static void Tell<T>(Node? node, PointerEvent pointer, Action<T, PointerEvent> call) where T : class =>
        Tell<T, PointerEvent>(node, pointer, call);

    static void Tell<T, TArgument>(Node? node, TArgument argument, Action<T, TArgument> call) where T : class
    {
        if (node is not { Exists: true }) return;
        // Handlers may add or remove components.
        for (int i = 0; i < node.ComponentList.Count; i++)
        {
            var component = node.ComponentList[i];
            if (component is not T handler || !component.IsActive) continue;
            try
            {
                call(handler, argument);
            }
            catch (Exception failure)
            {
                Log.Failure(failure, $"{component.GetType().Name} on {node.Path}");
            }
        }
    }
}
