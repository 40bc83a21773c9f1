using engine.scene;
using engine.ui.controls;

namespace gallery.kit;

/// <summary>Disables and enables a control.</summary>
sealed class OffAndOn : Repeater
{
    protected override void Show(int round) => Node.Require<Selectable>().Interactable = round % 2 == 1;
}
