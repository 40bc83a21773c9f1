using engine.content;
using engine.tasks;

namespace views.resources;

/// <summary>A single asset that its owner releases with <see cref="IResourceManager.ReleaseCachedResource"/>.</summary>
public interface ICachedResource
{
    /// <summary>Ends when the load has ended, also without an asset, or when its owner has let go of it.</summary>
    Task Task { get; }

    string ResourceName { get; }
    internal IContentLoad Load { get; }
}

/// <inheritdoc/>
public sealed class CachedResource<T> : ICachedResource where T : class
{
    readonly IContentLoad _load;

    internal CachedResource(string name, IContentLoad load)
    {
        ResourceName = name;
        _load = load;
        Task = load.IsDone ? Task.CompletedTask : Wait.Until(() => load.IsDone || !load.IsValid);
    }

    public Task Task { get; }
    public string ResourceName { get; }

    /// <summary>Its owner has not let go of it.</summary>
    internal bool IsHeld => _load.IsValid;

    IContentLoad ICachedResource.Load => _load;

    /// <summary>Null while it is loading, and when there is none.</summary>
    public T? Result() => _load is { IsDone: true, Failure: null } ? _load.Find<T>(ResourceName) : null;
}
