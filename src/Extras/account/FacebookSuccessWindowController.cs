namespace account;

/// <summary>Shows that the account is linked, and gives a reward for the first one.</summary>
public sealed class FacebookSuccessWindowController : ServiceResultWindow<FacebookSuccessWindowParameter>
{
    protected override string Category => "sync_connect_success";

    protected override void HandleArguments(FacebookSuccessWindowParameter? parameter)
    {
        base.HandleArguments(parameter);
        // The player may close the game here. The reward is shown when this window closes.
        AccountController.ShowReward();
    }
}
