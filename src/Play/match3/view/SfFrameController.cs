using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>The glowing frame around the cells of a move that creates a special piece or joins two. It shows which special results.</summary>
public sealed class SfFrameController : Component
{
    public enum Promise
    {
        None,
        Rocket,

        /// <summary>A firecracker that clears a row.</summary>
        Row,

        /// <summary>A firecracker that clears a column.</summary>
        Column,
        Bomb,
        Multi,
    }

    const float PulseLength = 0.85f;

    [Bound] Sprite _texture;
    [Bound] MeshView _meshView;

    /// <summary>The frames, by the resulting special.</summary>
    [Bound] Dictionary<Promise, Node> _promises;

    /// <summary>Shows the frame around these cells, in any shape.</summary>
    public void SetIndices(List<int> indices)
    {
        _meshView.Texture = _texture.Texture;
        var mesh = _meshView.Mesh ??= new Mesh();
        mesh.Clear();
        TileMesh.Build(mesh, _texture, GameFieldConfig.FieldWidth, GameFieldConfig.FieldHeight, indices.Contains);
        var cells = indices.ConvertAll(static index => (x: index % GameFieldConfig.FieldWidth, y: index / GameFieldConfig.FieldWidth));
        var made = GetPromise(cells);
        foreach (var (promise, picture) in _promises)
        {
            picture.ActiveSelf = promise == made;
            picture.LocalPosition = new Vector2((float)cells.Average(static cell => cell.x), -(float)cells.Average(static cell => cell.y))
                * GameFieldConfig.GAME_FIELD_CELL_SIZE;
        }
    }

    /// <summary>Returns what a match of these cells creates. Joining two specials creates none.</summary>
    public static Promise GetPromise(IReadOnlyList<(int x, int y)> cells)
    {
        bool isRow = cells.All(cell => cell.y == cells[0].y);
        return (cells.Count, isRow || cells.All(cell => cell.x == cells[0].x)) switch
        {
            (4, false) => Promise.Rocket,
            // It clears the line across the match.
            (4, true) => isRow ? Promise.Column : Promise.Row,
            ( >= 5, false) => Promise.Bomb,
            ( >= 5, true) => Promise.Multi,
            _ => Promise.None,
        };
    }

    protected override void OnUpdate() =>
        _meshView.Color = Color.White.WithAlpha(0.85f + 0.15f * MathF.Sin((float)(Engine.Current.Clock.Time / PulseLength) * MathF.Tau));
}
