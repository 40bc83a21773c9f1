using model.config;
using model.requests;
using model.user;
using server;
using shop;

namespace account;

/// <summary>
/// Simulates the account of a social network, which a desktop lacks. Instead of the network's page, the player chooses the result, and is identified
/// by the computer's account. On other computers, the network recognises them by a code.
/// </summary>
public sealed class NetworkAccount : IServiceController
{
    /// <summary>Whether the player can continue on other computers, because they use the same servers.</summary>
    public static bool IsKnownElsewhere => ServerAddresses.Current is { AreShared: true };

    public ServiceType Type => ServiceType.Facebook;

    /// <summary>Returns the secret code that leads to the linked account from another computer; null if there is none.</summary>
    public static string? GetCode(ServicesData accounts) =>
        IsKnownElsewhere && accounts.GetServiceData(ServiceType.Facebook)?.ServiceId is { } id ? FindAccountRequest.GetCode(id) : null;

    public async Task<string?> Login() => IsKnownElsewhere ? await CodeLoginController.Ask()
        : await TestSheetController.Ask("TestLogin") == TestAnswer.Succeeded ? AccountKey.GetLastId()
        : null;

    public void Logout() { }
}
