using engine;
using engine.scene;
using match3.model;
using static match3.view.GameFieldTileBackgroundController;

namespace match3.view;

/// <summary>Everything that covers areas below or above the board, and the fences between cells.</summary>
public sealed class GameFieldGround : Component
{
    /// <summary>The board itself, which defines the outline.</summary>
    [Bound] GameFieldTileBackgroundController _gameFieldBackground;

    [Bound] GameFieldTileBackgroundController[] _tiledBackgrounds;
    [Bound] GameFieldTileFenceController _fenceBackground;

    readonly List<GameFieldTileBackgroundController> _bushes = [];

    /// <param name="hasRuneGoal">Whether runes are a goal. The glass over them is then drawn by its cells.</param>
    /// <param name="bushGroupCount">Number of flower beds. Each has its own layer, so that neighbouring beds keep their edges.</param>
    public void BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount)
    {
        _gameFieldBackground.BuildCells(cells);
        foreach (var layer in _tiledBackgrounds)
        {
            layer.Node.ActiveSelf = layer.CellType != TYPE.GLASS || !hasRuneGoal;
            if (layer.CellType == TYPE.BUSH) BuildBushes(layer, cells, chips, bushGroupCount);
            else layer.Build(cells, chips, 0);
        }
        _fenceBackground.Build(fences);
    }

    public void UpdateCellBackground(int index, float delay, TYPE type)
    {
        double time = Engine.Current.Clock.Time + delay;
        if (type == TYPE.FIELD) _gameFieldBackground.UpdateCell(index, time);
        foreach (var layer in _tiledBackgrounds)
            if (layer.CellType == type && type != TYPE.BUSH) layer.UpdateCell(index, time);
        if (type == TYPE.BUSH)
            foreach (var bush in _bushes) bush.UpdateCell(index, time);
    }

    public void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay) =>
        _fenceBackground.DestroyFence(index, direction, Engine.Current.Clock.Time + delay);

    void BuildBushes(GameFieldTileBackgroundController model, IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, int count)
    {
        if (_bushes.Count == 0) _bushes.Add(model);
        while (_bushes.Count < count) _bushes.Add(model.Node.Clone(model.Node.Parent).Require<GameFieldTileBackgroundController>());
        for (int i = 0; i < _bushes.Count; i++) _bushes[i].Build(cells, chips, i);
    }
}
