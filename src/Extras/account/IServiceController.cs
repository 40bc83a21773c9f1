using model.config;

namespace account;

/// <summary>Signs players in with an external account.</summary>
public interface IServiceController
{
    ServiceType Type { get; }

    /// <summary>Returns the id of the account, or null if signing in fails or is cancelled.</summary>
    Task<string?> Login();

    void Logout();
}
