namespace engine.content;

/// <summary>Something that is in memory as long as anybody holds it.</summary>
abstract class ContentPart
{
    int _holders;

    public abstract string Name { get; }

    /// <summary>Reads it unless that has been done. Throws when it cannot be read.</summary>
    public abstract void Load();

    public abstract T? Find<T>(string name) where T : class;

    public void Hold() => _holders++;

    public void Release()
    {
        if (--_holders == 0) Free();
    }

    protected abstract void Free();
}
