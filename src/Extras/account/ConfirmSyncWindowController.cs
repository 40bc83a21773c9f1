/*
 * Puts a question in front of unlinking and leaves the unlinking itself to the callbacks in the
 * model. HandleArguments keeps the model and wires the buttons; each click then goes through
 * Answer, which reports it, closes the window and runs the matching callback. The close button
 * counts as a refusal, like the no button.
 */
using System.Numerics;
using analytics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using views;
using views.kit.flares;

namespace account;

/// <summary>Asks whether the player really wants to unlink an account.</summary>
public sealed class ConfirmSyncWindowController : BaseUIController<ConfirmSyncWindowModel>
{
    const float GrowTime = 0.3f;

    [Bound] Button _yesButton, _noButton, _closeButton;
    [Bound] UIFlare _noButtonFlare;
    ConfirmSyncWindowModel? _parameter;

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(ConfirmSyncWindowModel? model)
    {
        // Must come before the report, which reads the service type from this field.
        _parameter = model;
        Report("show");
        _yesButton.Clicked.Set(() => Answer("confirm", model?.OnOK));
        _noButton.Clicked.Set(() => Answer("cancel", model?.OnCancel));
        _closeButton.Clicked.Set(() => Answer("close", model?.OnCancel));
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.Insert(0.2, _noButton.Node.TweenScale(1, GrowTime).From(Vector2.Zero).WithEase(Ease.OutBack));
        sequence.Insert(0.3, _yesButton.Node.TweenScale(1, GrowTime).From(Vector2.Zero).WithEase(Ease.OutBack));
        sequence.InsertCall(0.5, () => FlareUtility.GetFlareSequence(_noButtonFlare));
    }

    void Report(string action) => StatisticController.SendActionsEvent("sync_disconnect", action, $"{_parameter?.ServiceType}");

    void Answer(string action, Action? effect)
    {
        // Drops clicks that arrive while the window is hiding, so that the callback is not run
        // again.
        if (HideInProcess) return;
        Report(action);
        Close();
        effect?.Invoke();
    }
}
