namespace account;

/// <summary>Shows that the account is linked, and gives a reward for the first one.</summary>
public sealed class FacebookSuccessWindowController : ServiceResultWindow<FacebookSuccessWindowParameter>
{
    protected override string Category => "sync_connect_success";

    protected override void OnClosed() => AccountController.ShowReward();
}
