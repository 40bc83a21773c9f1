namespace engine.content;

/// <summary>
/// Content on its way into memory, or there: a group or a single asset. It arrives in the next frame, or at once with
/// <see cref="Finish"/>. Disposing lets go of it; what nobody holds any longer leaves memory.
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

    /// <summary>The content is still held by this load.</summary>
    public bool IsValid => _part != null;

    /// <summary>The load has ended, well or not.</summary>
    public bool IsDone => _done.Task.IsCompleted;

    public bool HasSucceeded => IsDone && Failure == null;

    /// <summary>Why it could not be loaded.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>Ends with the load, whether or not it succeeds; never for what is released before.</summary>
    public Task Task => _done.Task;

    /// <summary>Loads it within the call.</summary>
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
    /// An asset by its name: a sprite, an atlas, a texture, a font, a view's tree, a text, or a record's bytes. Null when there is
    /// none of that kind, and before the load is done.
    /// </summary>
    public T? Find<T>(string name) where T : class => HasSucceeded ? _part?.Find<T>(name) : null;

    public void Dispose()
    {
        _part?.Release();
        _part = null;
    }
}
