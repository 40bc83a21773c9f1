using System.Numerics;
using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>Lays over the screen what a camera of its own sees, in half the resolution: enough for soft light, and cheap.</summary>
public sealed class LightVFXController : Component
{
    [Bound] Camera _lightCamera;
    [Bound] Image _image;
    Vector2 _res;

    /// <summary>Begins to shine. Before that nothing of it is seen.</summary>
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
