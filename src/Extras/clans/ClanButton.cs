using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views.kit.badges;

namespace clans;

/// <summary>Added to a button that sends a request: shows a spinner while waiting, and can have a badge.</summary>
public sealed class ClanButton : Component
{
    [Bound] Button _button;
    [Bound] Label _caption;
    [Bound] Node _spinner;
    [Bound] Notificator? _notificator;

    public Button Button => _button;

    public void ShowNotificator() => _notificator?.SetNotificatorState(NotificatorState.ActivityBig, 0);

    /// <summary>Shows the number in a badge; 0 hides it.</summary>
    public void ShowCount(int count) => _notificator?.SetNotificatorState(count > 0 ? NotificatorState.Reward : NotificatorState.Disabled, count);

    public void HideNotificator() => _notificator?.SetNotificatorState(NotificatorState.Disabled, 0);
    public void ShowSpinner() => SetBusy(true);
    public void HideSpinner() => SetBusy(false);

    void SetBusy(bool isBusy)
    {
        _button.Interactable = !isBusy;
        _spinner.ActiveSelf = isBusy;
        _caption.Node.ActiveSelf = !isBusy;
    }
}
