namespace engine.scene;

/// <summary>
/// Activates and deactivates parts of the tree. In a newly active part, all components are created before the first one is enabled, so that an
/// enabled hook finds everything ready.
/// </summary>
static class Activation
{
    public static void Activate(Node node)
    {
        Create(node);
        Enable(node);
    }

    public static void Deactivate(Node node)
    {
        Each(node.ComponentList, Stop);
        Each(node.ChildList, static child =>
        {
            if (child.ActiveSelf) Deactivate(child);
        });
    }

    /// <summary>Starts or stops a component after its own switch or its node has changed.</summary>
    public static void Refresh(Component component)
    {
        bool shouldRun = component.Enabled && component.Exists && component.Node.Active;
        if (shouldRun == component.IsRunning) return;
        if (shouldRun) Start(component);
        else Stop(component);
    }

    public static void Create(Component component)
    {
        if (component.IsCreated) return;
        component.IsCreated = true;
        Guard(component, static c => c.OnCreate());
    }

    public static void Stop(Component component)
    {
        if (!component.IsRunning) return;
        component.IsRunning = false;
        Engine.Current.Leave(component);
        component.StopRoutines();
        Guard(component, static c => c.OnDisable());
    }

    public static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"{component.GetType().Name} on {component.Node.Path}");
        }
    }

    /// <summary>Walks a list whose members may remove themselves during the call. Pooled objects are switched too often to copy the list.</summary>
    static void Each<T>(List<T> members, Action<T> call) where T : class
    {
        for (int i = 0; i < members.Count; i++)
        {
            var member = members[i];
            call(member);
            if (i < members.Count && members[i] != member) i--;
        }
    }

    static void Create(Node node)
    {
        if (!node.Active) return;
        for (int i = 0; i < node.Components.Count; i++) Create(node.Components[i]);
        for (int i = 0; i < node.Children.Count; i++) Create(node.Children[i]);
    }

    static void Enable(Node node)
    {
        if (!node.Active) return;
        for (int i = 0; i < node.Components.Count; i++) Refresh(node.Components[i]);
        for (int i = 0; i < node.Children.Count; i++) Enable(node.Children[i]);
    }

    static void Start(Component component)
    {
        if (!component.IsCreated) Create(component);
        if (component.IsRunning || !component.Exists) return;
        component.IsRunning = true;
        Engine.Current.Join(component);
        Guard(component, static c => c.OnEnable());
    }
}
