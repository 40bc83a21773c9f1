/*
 * Both buttons only close the window, so it takes no arguments and reports no choice to its
 * caller.
 */
using engine.scene;
using engine.ui.controls;

namespace views.dialogs;

/// <summary>Says that something has worked.</summary>
public sealed class SuccessWindowController : BaseUIController
{
    [Bound] Button _okButton, _closeButton;

    protected override void PrepareLinks()
    {
        _okButton.Clicked.Set(Close);
        _closeButton.Clicked.Set(Close);
    }
}
