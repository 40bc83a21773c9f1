using engine.tasks;

namespace views.resources;

/// <summary>Groups that were asked for together and had to be loaded.</summary>
public sealed class LocalResources(IReadOnlyList<LocalResource> resourcesList)
{
    public IReadOnlyList<LocalResource> ResourcesList => resourcesList;

    /// <summary>Ends when every load has ended, also a failed one: what came of it says <see cref="IsLoaded"/>.</summary>
    public Task LoadingTask => field ??= resourcesList.All(HasEnded) ? Task.CompletedTask : Wait.Until(() => resourcesList.All(HasEnded));

    public float Progress => resourcesList.Count == 0 ? 1 : (float)resourcesList.Count(static one => one.IsLoaded) / resourcesList.Count;

    public bool IsLoaded => resourcesList.All(static one => one.IsLoaded);

    static bool HasEnded(LocalResource resource) => resource.Load is { IsDone: true };
}
