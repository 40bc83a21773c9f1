using engine.content;
using engine.tasks;

namespace views.resources;

/// <summary>A single asset, which its owner must release with <see cref="IResourceManager.ReleaseCachedResource"/>.</summary>
public interface ICachedResource
{
    /// <summary>Completes when loading has ended, even without an asset, or when it has been released.</summary>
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

    /// <summary>Whether it has not been released.</summary>
    internal bool IsHeld => _load.IsValid;

    IContentLoad ICachedResource.Load => _load;

    /// <summary>Returns null while it is loading, and if there is none.</summary>
    public T? Result() => _load is { IsDone: true, Failure: null } ? _load.Find<T>(ResourceName) : null;
}
