namespace model.config;

/// <summary>A record with access to the game's configuration, for finding other records by id and reading the clocks.</summary>
public abstract class BaseModel
{
    static SystemModel? _root;

    /// <summary>The newest configuration.</summary>
    protected static SystemModel systemModel
    {
        get => _root ?? throw new InvalidOperationException("No configuration has been read yet");
        private protected set => _root = value;
    }
}
