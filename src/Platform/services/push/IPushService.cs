namespace services.push;

/// <summary>Sends players messages while they are away, to those who have asked for it.</summary>
public interface IPushService
{
    /// <summary>The message that has led the player here; empty when he came by himself.</summary>
    string LaunchNotification { get; }

    /// <summary>Makes this device known to the service, which may write to the player from then on.</summary>
    /// <returns>What it calls this device.</returns>
    /// <exception cref="InvalidOperationException">It cannot.</exception>
    Task<string> Register(string userId);

    /// <summary>What the service knows of the player.</summary>
    IReadOnlyDictionary<string, object> Tags { get; }

    /// <summary>Describes the player, so that he gets what concerns him.</summary>
    void SetTag(string name, object value);

    /// <summary>Something has happened that may be a reason to write.</summary>
    void PostEvent(string name, IReadOnlyDictionary<string, object> parameters);
}
