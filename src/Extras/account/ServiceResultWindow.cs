/*
 * Gives the windows for a linked, unlinked or failed account their shared behaviour: the account's
 * picture, two buttons that both just close, and statistics under the Category of the subclass.
 * Subclasses that extend HandleArguments call this version first, so the picture and buttons are
 * ready before their own step.
 */
using analytics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using views;
using views.kit.buttons;
using views.kit.flares;

namespace account;

/// <summary>Shows the result of linking or unlinking an account.</summary>
public abstract class ServiceResultWindow<T> : BaseUIController<T> where T : ServiceResultWindowParams
{
    [Bound] MultiImageButton _okButton;
    [Bound] Button _closeButton;
    [Bound] ServiceTypePresenter _serviceTypePresenter;
    T? _parameter;

    /// <summary>Category of the window in statistics.</summary>
    protected abstract string Category { get; }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(T? parameter)
    {
        // Stored first because Report takes the service type from it. With a null parameter the
        // type is sent as an empty text and the picture is left alone.
        _parameter = parameter;
        if (parameter != null) _serviceTypePresenter.ChangeService(parameter.ServiceType);
        Report("show");
        _okButton.Clicked.Set(() => Leave("continue"));
        _closeButton.Clicked.Set(() => Leave("close"));
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (_okButton.Flare is { } flare) sequence.InsertCall(0.3, () => FlareUtility.GetFlareSequence(flare));
    }

    void Report(string action) => StatisticController.SendActionsEvent(Category, action, $"{_parameter?.ServiceType}");

    void Leave(string action)
    {
        // Once hiding has begun, further clicks are not reported.
        if (HideInProcess) return;
        Report(action);
        Close();
    }
}
