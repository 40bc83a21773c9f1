using model.config;

namespace account;

/// <summary>
/// The account with which somebody uses this computer. It outlives the game's own files, so that progress can be found again
/// when they are gone. No name leaves the computer.
/// </summary>
public sealed class ComputerAccount : IServiceController
{
    public ServiceType Type => ServiceType.Google;

    public Task<string?> Login() => Task.FromResult(AccountKey.GetId(Type));

    public void Logout() { }
}
