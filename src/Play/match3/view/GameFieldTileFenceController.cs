using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>All fences of the board in one mesh: rails along the sides of cells, and posts where they meet.</summary>
public sealed class GameFieldTileFenceController : Component
{
    const float Cell = GameFieldConfig.GAME_FIELD_CELL_SIZE;

    /// <summary>Areas of the picture, from its upper left corner: a horizontal rail, a vertical one, a post.</summary>
    static readonly Rect Across = new(0, 0, 128, 48), Upright = new(128, 0, 48, 128), Post = new(0, 48, 64, 64);

    [Bound] Sprite _texture;
    [Bound] MeshView _meshView;

    readonly List<(double Time, int Index, GameFieldGeometricUtil.Direction Side)> _updates = [];
    GameFieldFenceData _fenceData = new();

    public void Build(GameFieldFenceData fences)
    {
        _fenceData = new GameFieldFenceData(fences);
        _updates.Clear();
        _meshView.Texture = _texture.Texture;
        Rebuild();
    }

    /// <summary>Removes the fence on one side of a cell at this time of the game's clock.</summary>
    public void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, double time)
    {
        _updates.Add((time, index, direction));
        _updates.Sort();
    }

    protected override void OnUpdate()
    {
        double now = Engine.Current.Clock.Time;
        bool hasChanged = false;
        while (_updates.Count > 0 && _updates[0].Time <= now)
        {
            hasChanged |= _fenceData.RemoveFence(_updates[0].Index, _updates[0].Side);
            _updates.RemoveAt(0);
        }
        if (hasChanged) Rebuild();
    }

    void Rebuild()
    {
        var mesh = _meshView.Mesh ??= new Mesh();
        mesh.Clear();
        var posts = new HashSet<(int X, int Y)>();
        int width = GameFieldConfig.FieldWidth;
        for (int i = 0; i < width * GameFieldConfig.FieldHeight; i++)
        {
            var (x, y) = (i % width, i / width);
            if (_fenceData.IsCellHasTopFence(i))
            {
                Add(Across, new Vector2(x, 0.5f - y));
                posts.UnionWith([(x, y), (x + 1, y)]);
            }
            if (_fenceData.IsCellHasLeftFence(i))
            {
                Add(Upright, new Vector2(x - 0.5f, -y));
                posts.UnionWith([(x, y), (x, y + 1)]);
            }
        }
        // Lower posts are in front.
        foreach (var (x, y) in posts.OrderBy(static post => post.Y)) Add(Post, new Vector2(x - 0.5f, 0.5f - y));

        void Add(Rect part, Vector2 cell)
        {
            var from = new Vector2(part.Left, _texture.Size.Y - part.Top) / _texture.Size;
            TileMesh.Add(mesh, _texture, cell * Cell, part.Size, from, from + part.Size / _texture.Size);
        }
    }
}
