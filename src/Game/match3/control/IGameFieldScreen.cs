using match3.model;
using match3.view;
using match3.view.effects;

namespace match3.control;

/// <summary>The screen that a level is played on, as its control sees it. Main thread only, but for the effects.</summary>
public interface IGameFieldScreen
{
    /// <summary>Its routines may be built on any thread.</summary>
    VFXController? VfxController { get; }

    /// <param name="delay">Seconds of game time.</param>
    void UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type);

    /// <inheritdoc cref="UpdateCellBackground"/>
    void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay);
}
