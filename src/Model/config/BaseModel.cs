namespace model.config;

/// <summary>A record that can reach the game's configuration: to find other records by id, and to read the clocks.</summary>
public abstract class BaseModel
{
    static SystemModel? _root;

    /// <summary>The configuration made last.</summary>
    protected static SystemModel systemModel
    {
        get => _root ?? throw new InvalidOperationException("No configuration has been read yet");
        private protected set => _root = value;
    }
}
