namespace services.push;

/// <summary>Sends messages to players who are away and have agreed to it.</summary>
public interface IPushService
{
    /// <summary>The message that led the player here; empty for a normal start.</summary>
    string LaunchNotification { get; }

    /// <summary>Registers this device. The service may send messages from then on.</summary>
    /// <returns>The service's id for this device.</returns>
    /// <exception cref="InvalidOperationException">Registration is not possible.</exception>
    Task<string> Register(string userId);

    /// <summary>The service's data about the player.</summary>
    IReadOnlyDictionary<string, object> Tags { get; }

    /// <summary>Sets a property of the player, for choosing suitable messages.</summary>
    void SetTag(string name, object value);

    /// <summary>Reports an event that may cause a message.</summary>
    void PostEvent(string name, IReadOnlyDictionary<string, object> parameters);
}
