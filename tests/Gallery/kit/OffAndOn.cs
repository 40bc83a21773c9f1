using engine.scene;
using engine.ui.controls;

namespace gallery.kit;

/// <summary>Switches a control off and on again.</summary>
sealed class OffAndOn : Repeater
{
    protected override void Show(int round) => Node.Require<Selectable>().Interactable = round % 2 == 1;
}
