using views.kit.flares;

namespace gallery.kit;

/// <summary>Lets the pictures below shine one by one, and then at regular intervals.</summary>
sealed class ShineInTurn : Repeater
{
    protected override void Show(int round) => FlareUtility.GetFlaresSequence(Node.AllBelow<UIFlare>(), idleMoveDelay: 1.5f, moveTime: 0.7f);
}
