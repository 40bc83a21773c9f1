using model.config;
using shop;

namespace account;

/// <summary>
/// Simulates the account of a social network, which a desktop lacks. Instead of the network's page, the player chooses the result, and is identified
/// by the computer's account.
/// </summary>
public sealed class NetworkAccount : IServiceController
{
    public ServiceType Type => ServiceType.Facebook;

    public async Task<string?> Login() => await TestSheetController.Ask("TestLogin") == TestAnswer.Succeeded ? AccountKey.GetId(Type) : null;

    public void Logout() { }
}
