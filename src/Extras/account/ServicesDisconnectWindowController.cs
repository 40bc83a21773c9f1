namespace account;

/// <summary>Shows that the account is unlinked.</summary>
public sealed class ServicesDisconnectWindowController : ServiceResultWindow<ServicesDisconnectWindowParameter>
{
    protected override string Category => "sync_disconnect_success";
}
