namespace engine.content;

/// <summary>Content that stays in memory as long as something holds it.</summary>
abstract class ContentPart
{
    int _holders;

    public abstract string Name { get; }

    /// <summary>Reads the content if necessary. Throws if that fails.</summary>
    public abstract void Load();

    public abstract T? Find<T>(string name) where T : class;

    public void Hold() => _holders++;

    public void Release()
    {
        if (--_holders == 0) Free();
    }

    protected abstract void Free();
}
