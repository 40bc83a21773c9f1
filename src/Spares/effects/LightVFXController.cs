using System.Numerics;
using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Draws what a separate camera sees over the screen, at half the resolution: enough for soft light, and fast.</summary>
public sealed class LightVFXController : Component
{
    [Bound] Camera _lightCamera;
    [Bound] Image _image;
    Vector2 _res;

    /// <summary>Starts to show the light, which is hidden before.</summary>
    public void SetTarget()
    {
        _res = Screen.Size;
        _lightCamera.Target = new RenderTexture("light", (int)_res.X / 2, (int)_res.Y / 2);
        _image.Sprite = Sprite.Of(_lightCamera.Target);
    }

    protected override void OnUpdate()
    {
        if (_lightCamera.Target != null && _res != Screen.Size) SetTarget();
    }
}
