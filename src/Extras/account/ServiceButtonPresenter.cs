using engine.scene;
using engine.ui.controls;

namespace account;

/// <summary>Links or unlinks an account.</summary>
public sealed class ServiceButtonPresenter : Component
{
    [Bound] Button _linkButton, _unlinkButton;

    /// <summary>Shown next to the button of a linked account.</summary>
    [Bound] Node _additionalActiveObject;

    public event Action? OnClick;

    public void ChangeButtonState(bool active)
    {
        _linkButton.Node.ActiveSelf = !active;
        _unlinkButton.Node.ActiveSelf = _additionalActiveObject.ActiveSelf = active;
    }

    protected override void OnCreate()
    {
        _linkButton.Clicked.Add(() => OnClick?.Invoke());
        _unlinkButton.Clicked.Add(() => OnClick?.Invoke());
    }
}
