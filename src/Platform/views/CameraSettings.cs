/*
 * Captures a camera's position and half height as an immutable value, which can later be written
 * back to a camera.
 */
using System.Numerics;
using engine.draw;

namespace views;

/// <summary>Position and zoom of a camera.</summary>
public readonly record struct CameraSettings(Vector2 Position, float Size)
{
    public static CameraSettings Read(Camera camera) => new(camera.Node.Position, camera.HalfHeight);

    public void Write(Camera camera)
    {
        camera.Node.Position = Position;
        camera.HalfHeight = Size;
    }
}
