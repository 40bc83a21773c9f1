using model.config;

namespace account;

/// <summary>
/// An account derived from the computer's user. It outlives the game's files, so that progress can be recovered when they are deleted. No name is
/// sent.
/// </summary>
public sealed class ComputerAccount : IServiceController
{
    public ServiceType Type => ServiceType.Google;

    public Task<string?> Login() => Task.FromResult(AccountKey.GetId(Type));

    public void Logout() { }
}
