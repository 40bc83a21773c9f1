using model.config;
using shop;

namespace account;

/// <summary>
/// An account of a social network. There is none on a desktop: in place of its page the player says how signing in ends, and is known there as
/// whoever uses this computer.
/// </summary>
public sealed class NetworkAccount : IServiceController
{
    public ServiceType Type => ServiceType.Facebook;

    public async Task<string?> Login() => await TestSheetController.Ask("TestLogin") == TestAnswer.Succeeded ? AccountKey.GetId(Type) : null;

    public void Logout() { }
}
