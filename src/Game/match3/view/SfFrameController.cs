using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>The glowing frame around the cells of a move that makes a special piece or joins two.</summary>
public sealed class SfFrameController : Component
{
    const float PulseLength = 0.85f;

    [Bound] Sprite _texture;
    [Bound] MeshView _meshView;

    /// <summary>Shows the frame around these cells, whatever shape they form.</summary>
    public void SetIndices(List<int> indices)
    {
        _meshView.Texture = _texture.Texture;
        TileMesh.Build(_meshView.Mesh ??= new Mesh(), _texture, GameFieldConfig.FieldWidth, GameFieldConfig.FieldHeight, indices.Contains);
    }

    protected override void OnUpdate() =>
        _meshView.Color = Color.White.WithAlpha(0.85f + 0.15f * MathF.Sin((float)(Engine.Current.Clock.Time / PulseLength) * MathF.Tau));
}
