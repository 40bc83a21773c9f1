using engine.draw;

namespace views;

/// <summary>The common camera of town and board, each of which has its own position.</summary>
public sealed class CameraManager(Camera worldCamera)
{
    public Camera MainCamera => worldCamera;
    public CameraSettings WorldCameraSettings { get; set; } = CameraSettings.Read(worldCamera);
    public CameraSettings GameFieldCameraSettings { get; set; } = CameraSettings.Read(worldCamera);

    /// <summary>Moves the camera immediately.</summary>
    public void SwitchCamera(CameraSettings target) => target.Write(worldCamera);
}
