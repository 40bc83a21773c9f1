namespace views.dialogs;

/// <summary>What the player can do about a missing connection. Without an action, both buttons lead back.</summary>
public sealed class NoInternetWindowParameter
{
    /// <summary>Called if the player tries again and there is a connection.</summary>
    public Action? Action { get; init; }

    /// <summary>Called first if the player tries again and there is a connection.</summary>
    public Action? OnRetry { get; init; }

    /// <summary>Whether everything behind the message is hidden.</summary>
    public bool EnableWinBackground { get; init; }
}
