using engine.draw;

namespace views;

/// <summary>The one camera of world and board, which look through it from places of their own.</summary>
public sealed class CameraManager(Camera worldCamera)
{
    public Camera MainCamera => worldCamera;
    public CameraSettings WorldCameraSettings { get; set; } = CameraSettings.Read(worldCamera);
    public CameraSettings GameFieldCameraSettings { get; set; } = CameraSettings.Read(worldCamera);

    /// <summary>Moves the camera there at once.</summary>
    public void SwitchCamera(CameraSettings target) => target.Write(worldCamera);
}
