namespace model.config;

/// <summary>A record with access to the game's configuration, for finding other records by id and reading the clocks.</summary>
public abstract class BaseModel
{
    static readonly PerGame<SystemModel?> Root = new(static () => null);

    /// <summary>The newest configuration.</summary>
    protected static SystemModel systemModel
    {
        get => Root.Value ?? throw new InvalidOperationException("No configuration has been read yet");
        private protected set => Root.Value = value;
    }
}
