namespace engine.content;

/// <summary>
/// A group or a single asset that is being loaded, or is loaded. It arrives in the next frame, or at once with <see cref="Finish"/>. Dispose it to
/// release the content; content without any holder is unloaded.
/// </summary>
public sealed class ContentLoad : IContentLoad
{
    readonly TaskCompletionSource _done = new();
    ContentPart? _part;

    internal ContentLoad(ContentPart part)
    {
        _part = part;
        part.Hold();
        Engine.Current.Tasks.Post(static load => ((ContentLoad)load!).Finish(), this);
    }

    /// <summary>Whether this load still holds the content.</summary>
    public bool IsValid => _part != null;

    /// <summary>Whether loading has ended, successfully or not.</summary>
    public bool IsDone => _done.Task.IsCompleted;

    public bool HasSucceeded => IsDone && Failure == null;

    /// <summary>The reason if loading failed.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>Completes when loading ends, successfully or not. Never completes if the load is disposed earlier.</summary>
    public Task Task => _done.Task;

    /// <summary>Loads the content immediately.</summary>
    public void Finish()
    {
        if (IsDone || _part == null) return;
        try
        {
            _part.Load();
        }
        catch (Exception failure)
        {
            Failure = failure;
            Log.Error($"{_part.Name} cannot be loaded: {failure.Message}");
        }
        _done.SetResult();
    }

    /// <summary>
    /// Finds an asset by name: a sprite, an atlas, a texture, a font, a view's tree, a text, or a record's bytes. Null if there is none of that kind,
    /// or before loading has finished.
    /// </summary>
    public T? Find<T>(string name) where T : class => HasSucceeded ? _part?.Find<T>(name) : null;

    public void Dispose()
    {
        _part?.Release();
        _part = null;
    }
}
