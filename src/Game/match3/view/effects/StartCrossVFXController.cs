using engine.scene;

namespace match3.view.effects;

/// <summary>The line that melts into a bomb lies as it lay on the board.</summary>
public sealed class StartCrossVFXController : Component
{
    [Bound] Node _linear;

    /// <param name="orientation">Quarter turns, counter-clockwise.</param>
    public void SetOrientation(uint orientation) => _linear.Angle = orientation <= 3 ? 90 * orientation : 0;
}
