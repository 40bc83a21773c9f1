/*
 * Builds the key of the error text from the service and the failed action, after the base class
 * has set up the window.
 */
using core;
using engine.scene;
using engine.text;
using model.config;

namespace account;

/// <summary>Shows that signing in or out has failed.</summary>
public sealed class ServicesErrorWindowController : ServiceResultWindow<ServicesErrorWindowParameter>
{
    [Bound] Label _text;

    protected override string Category => "sync_failure";

    protected override void HandleArguments(ServicesErrorWindowParameter? parameter)
    {
        base.HandleArguments(parameter);
        // A null parameter or a service other than Google falls back to "fb"; Google with
        // Disconnect gives error_win_text_google_disconnect.
        string service = parameter?.ServiceType == ServiceType.Google ? "google" : "fb";
        string what = parameter?.ErrorType == ServiceErrorType.Disconnect ? "disconnect" : "connect";
        _text.Text = LocalizationManager.GetTranslation($"error_win_text_{service}_{what}");
    }
}
