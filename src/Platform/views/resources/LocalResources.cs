using engine.tasks;

namespace views.resources;

/// <summary>Groups that were requested together and had to be loaded.</summary>
public sealed class LocalResources(IReadOnlyList<LocalResource> resourcesList)
{
    public IReadOnlyList<LocalResource> ResourcesList => resourcesList;

    /// <summary>Completes when every load has ended, successfully or not; check <see cref="IsLoaded"/> for the result.</summary>
    public Task LoadingTask => field ??= resourcesList.All(HasEnded) ? Task.CompletedTask : Wait.Until(() => resourcesList.All(HasEnded));

    public float Progress => resourcesList.Count == 0 ? 1 : (float)resourcesList.Count(static one => one.IsLoaded) / resourcesList.Count;

    public bool IsLoaded => resourcesList.All(static one => one.IsLoaded);

    static bool HasEnded(LocalResource resource) => resource.Load is { IsDone: true };
}
