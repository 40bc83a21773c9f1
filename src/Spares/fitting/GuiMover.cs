using System.Numerics;
using engine.scene;
using views.kit.fitting;

namespace spares.fitting;

/// <summary>Moves its element slightly on screens of other shapes.</summary>
public sealed class GuiMover : Component
{
    [Bound] Vector2 _tabletOffset, _fullHdOffset, _wideOffset;

    protected override void OnCreate() => Node.AnchoredPosition +=
        ScreenSize.SmallerThanTablet ? _tabletOffset : ScreenSize.SmallerThanFhd ? _fullHdOffset : _wideOffset;
}
