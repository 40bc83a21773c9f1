using engine.scene;
using spares.effects;

namespace gallery.kit;

/// <summary>Shows each photo with another piece.</summary>
sealed class PhotoShow : Repeater
{
    [Bound] CameraVFXController _camera;

    protected override void Show(int round) => _camera.SetColor((byte)(round % 3));
}
