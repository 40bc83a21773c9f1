using model.config;

namespace account;

/// <summary>Signs players in with an account that they have elsewhere.</summary>
public interface IServiceController
{
    ServiceType Type { get; }

    /// <summary>The id of the account; null when nothing comes of it.</summary>
    Task<string?> Login();

    void Logout();
}
