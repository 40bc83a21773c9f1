using System.Numerics;
using engine.scene;

namespace engine.draw;

/// <summary>
/// Shows the area of the world around its node, in the window or in a <see cref="RenderTexture"/>. Screen points count from the lower left corner of
/// the game's picture, viewport points from 0 to 1.
/// </summary>
public sealed class Camera : Component
{
    [Bound] float _halfHeight = Screen.MinHeight / 2;
    [Bound] int _order;
    [Bound] Color _background = Color.Black;
    readonly HashSet<string> _hiddenLayers = [];

    /// <summary>Half the height of the visible area; smaller values zoom in.</summary>
    public float HalfHeight { get => _halfHeight; set => _halfHeight = value; }

    /// <summary>Cameras draw in ascending order. Only the first camera of the window fills the background.</summary>
    public int Order { get => _order; set => _order = value; }

    public Color Background { get => _background; set => _background = value; }

    /// <summary>Null for the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>If set, the camera shows only this culling layer.</summary>
    public string? OnlyLayer { get; set; }

    public Rect View
    {
        get
        {
            float aspect = Target != null ? (float)Target.Width / Target.Height : Screen.Aspect;
            var half = new Vector2(HalfHeight * aspect, HalfHeight);
            return new Rect(Node.Position - half, half * 2);
        }
    }

    /// <summary>Shows or hides everything below nodes with that <see cref="CullingLayer"/>.</summary>
    public void SetLayerVisible(string layer, bool isVisible)
    {
        if (isVisible) _hiddenLayers.Remove(layer);
        else _hiddenLayers.Add(layer);
    }

    public bool Sees(string layer) => !_hiddenLayers.Contains(layer) && (OnlyLayer == null || OnlyLayer == layer);

    public Vector2 WorldToViewport(Vector2 world) => (world - View.Min) / View.Size;
    public Vector2 ViewportToWorld(Vector2 viewport) => View.Min + viewport * View.Size;
    public Vector2 WorldToScreen(Vector2 world) => WorldToViewport(world) * Screen.Size;
    public Vector2 ScreenToWorld(Vector2 screen) => ViewportToWorld(screen / Screen.Size);

    /// <summary>Draws into its target at once, for pictures that are needed in the same call.</summary>
    public void Render() => Engine.Current.Renderer.Render(this);

    /// <summary>Draws into its target at once and returns the picture as a sprite, one pixel being one unit.</summary>
    public Sprite TakePicture(string name)
    {
        var target = Target ?? throw new InvalidOperationException($"{Node.Path} needs a target to take a picture");
        Render();
        byte[] pixels = Engine.Current.Renderer.Graphics?.Read(target) ?? new byte[target.Width * target.Height * 4];
        return Sprite.Of(new Texture(name, target.Width, target.Height, () => pixels));
    }

    protected internal override void OnEnable() => Engine.Current.Renderer.Add(this);
    protected internal override void OnDisable() => Engine.Current.Renderer.Remove(this);
}
