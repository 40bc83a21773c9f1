/*
 * Centres a carving over its cells, and derives its picture, size and angle from the offset of its
 * last cell.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using match3.model;
using static match3.model.GameFieldRuneData;

namespace match3.view;

/// <summary>A carving below the glass, as large as its cells.</summary>
public sealed class RuneViewController : Component
{
    /// <summary>Upright pictures. Horizontal carvings are turned.</summary>
    [Bound] Dictionary<RUNE_TYPE, Sprite> _carvings;

    [Bound] WorldSprite _carving;

    public void Init(GameFieldRuneData rune, Vector3 position)
    {
        const int cell = GameFieldConfig.GAME_FIELD_CELL_SIZE;
        var (right, down) = GetIndexesByRuneType(rune.type)![^1];
        Node.Place(position + new Vector3(right, -down, 0) * (cell / 2f));
        bool lies = right > down;
        // Each horizontal type must directly follow its upright one in the enum, whose picture it
        // borrows.
        _carving.Sprite = _carvings[lies ? rune.type - 1 : rune.type];
        // The size is that before the turn: an offset of (1, 0) gives 1 by 2 cells, which the
        // angle lays flat.
        _carving.Size = new Vector2(Math.Min(right, down) + 1, Math.Max(right, down) + 1) * cell;
        _carving.Node.Angle = lies ? -90 : 0;
    }
}
