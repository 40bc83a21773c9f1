namespace account;

/// <summary>The account is linked. The first one is rewarded.</summary>
public sealed class FacebookSuccessWindowController : ServiceResultWindow<FacebookSuccessWindowParameter>
{
    protected override string Category => "sync_connect_success";

    protected override void OnClosed() => AccountController.ShowReward();
}
