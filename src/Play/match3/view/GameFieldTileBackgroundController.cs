using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>A layer of the ground, with all cells of one kind in one mesh.</summary>
public sealed partial class GameFieldTileBackgroundController : Component
{
    [Bound] TYPE _cellType;

    /// <summary>All tiles in one picture. The recipes for the ground define the layout.</summary>
    [Bound] Sprite _texture;

    /// <summary>Colours the lower right corner of the layer, which is furthest from the light.</summary>
    [Bound] Color _shade = Color.White;

    [Bound] MeshView _meshView;
    [Bound] TileScatter? _tileScatter;

    readonly List<(double Time, int Index)> _updates = [];
    bool[] _usedCells = [];

    public TYPE CellType => _cellType;

    /// <summary>Builds the outline of the board, without hidden areas.</summary>
    public void BuildCells(IReadOnlyList<GameFieldCellData?> cells) => Build(cells, static (_, cell) => !cell.inHiddenField);

    /// <param name="groupIndex">Number of the flower bed, for its layer.</param>
    public void Build(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, int groupIndex) =>
        Build(cells, (index, cell) => _cellType switch
        {
            TYPE.GLASS => cell is { glassCounter: > 0, isHardGlass: false, inHiddenField: false },
            TYPE.HARD_GLASS => cell is { glassCounter: > 0, isHardGlass: true, inHiddenField: false },
            TYPE.WATER => cell.type == GameFieldCellData.TYPE.WATER,
            TYPE.RESIN => chips[index] is { amber: > 0 } && !cell.inHiddenField,
            TYPE.CLOUD => cell.inCloud,
            TYPE.BUSH => cell.type == GameFieldCellData.TYPE.FLOWER_BED && cell.zone == groupIndex,
            TYPE.HIDDEN_FIELD or TYPE.HIDDEN_FIELD_MASK => cell.inHiddenField,
            TYPE.CARPET => cell is { hasCarpet: true, inHiddenField: false },
            _ => true,
        });

    /// <summary>Adds or removes the cell at this time of the game's clock.</summary>
    public void UpdateCell(int index, double time)
    {
        _updates.Add((time, index));
        _updates.Sort();
    }

    /// <summary>Replaces the picture of the tiles by one with the same layout, in any resolution. For artists.</summary>
    public void updateTexture(Texture texture)
    {
        _texture = new Sprite
        {
            Name = texture.Name, Texture = texture, Pixels = new Rect(0, 0, texture.Width, texture.Height),
            Size = _texture.Size, Covered = new Rect(0, 0, _texture.Size.X, _texture.Size.Y),
        };
        _meshView.Texture = texture;
        Rebuild();
    }

    protected override void OnUpdate()
    {
        double now = Engine.Current.Clock.Time;
        bool hasChanged = false;
        while (_updates.Count > 0 && _updates[0].Time <= now)
        {
            hasChanged |= Change(_updates[0].Index);
            _updates.RemoveAt(0);
        }
        if (hasChanged) Rebuild();
    }

    /// <summary>
    /// Adds or removes a cell. Repeated calls are harmless, because most layers only grow or only shrink. Only hidden areas can do both.
    /// </summary>
    bool Change(int index)
    {
        bool wasUsed = _usedCells[index];
        _usedCells[index] = _cellType switch
        {
            TYPE.FIELD or TYPE.CARPET => true,
            TYPE.GLASS or TYPE.HARD_GLASS or TYPE.RESIN => !wasUsed,
            _ => false,
        };
        return _usedCells[index] != wasUsed;
    }

    void Build(IReadOnlyList<GameFieldCellData?> cells, Func<int, GameFieldCellData, bool> isUsed)
    {
        _updates.Clear();
        _usedCells = new bool[cells.Count];
        for (int i = 0; i < cells.Count; i++)
            _usedCells[i] = cells[i] is { } cell && cell is not { type: GameFieldCellData.TYPE.BOX, grade: 0 } && isUsed(i, cell);
        _meshView.SortingOrder = GetSortingOrder(_cellType);
        _meshView.Texture = _texture.Texture;
        Rebuild();
    }

    void Rebuild()
    {
        var mesh = _meshView.Mesh ??= new Mesh();
        mesh.Clear();
        Scatter(isBelow: true);
        TileMesh.Build(mesh, _texture, GameFieldConfig.FieldWidth, GameFieldConfig.FieldHeight, index => _usedCells[index]);
        Scatter(isBelow: false);
        if (_shade != Color.White) Shade(mesh);

        void Scatter(bool isBelow) =>
            _tileScatter?.Add(mesh, _texture, GameFieldConfig.FieldWidth, GameFieldConfig.FieldHeight, index => _usedCells[index], isBelow);
    }

    void Shade(Mesh mesh)
    {
        if (mesh.Positions.Count == 0) return;
        Vector2 min = mesh.Positions[0], max = min;
        foreach (var corner in mesh.Positions) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        foreach (var corner in mesh.Positions)
        {
            var share = (corner - min) / (max - min);
            mesh.Colors.Add(Color.Lerp(Color.White, _shade, (share.X + 1 - share.Y) / 2));
        }
    }

    static int GetSortingOrder(TYPE type) => type switch
    {
        TYPE.FIELD => -999,
        TYPE.HIDDEN_FIELD_MASK => -100,
        TYPE.CARPET => -150,
        TYPE.BUSH => 2,
        TYPE.GLASS => -145,
        TYPE.HARD_GLASS => -144,
        TYPE.WATER => 5,
        TYPE.RESIN => -143,
        TYPE.HIDDEN_FIELD => 12000,
        _ => 13000,
    };
}
