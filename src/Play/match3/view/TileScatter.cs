using System.Numerics;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>Strews pictures over the cells of a layer: leaves, puffs and glints then differ from cell to cell, and hide where cells meet.</summary>
public sealed class TileScatter : Component
{
    const float Cell = GameFieldConfig.GAME_FIELD_CELL_SIZE;

    /// <summary>The pictures lie four in a row below the tiles of the layer's picture.</summary>
    const int TilesHeight = 800, PicturesInRow = 4;

    /// <summary>They lie on top of each other, each one over all cells.</summary>
    [Bound] Sheet[] _sheets = [];

    /// <param name="isBelow">What lies below the tiles, or what lies on them.</param>
    public void Add(Mesh mesh, Sprite sprite, int width, int height, Func<int, bool> isUsed, bool isBelow)
    {
        foreach (var sheet in _sheets)
            for (int number = 0; sheet.IsBelow == isBelow && number < sheet.Count; number++)
                for (int cell = 0; cell < width * height; cell++)
                    if (isUsed(cell)) Add(mesh, sprite, sheet, number, cell, new Vector2(cell % width, -(cell / width)) * Cell);
    }

    static void Add(Mesh mesh, Sprite sprite, Sheet sheet, int number, int cell, Vector2 middle)
    {
        var chance = new Dice(cell, number, sheet.Chance);
        int picture = sheet.First + (int)(chance.Next() * sheet.Pictures);
        var corner = new Vector2(picture % PicturesInRow * Cell, sprite.Size.Y - TilesHeight - (picture / PicturesInRow + 1) * Cell);
        // Every picture has a part of the cell for itself, so that none stays bare. The parts take turns from cell to cell.
        int columns = (int)MathF.Ceiling(MathF.Sqrt(sheet.Count));
        int rows = (sheet.Count + columns - 1) / columns;
        int part = (number + cell * 5) % sheet.Count;
        var place = new Vector2((part % columns + chance.Next()) / columns, (part / columns + chance.Next()) / rows) - new Vector2(0.5f);
        var size = new Vector2(float.Lerp(sheet.Size.X, sheet.Size.Y, chance.Next()));
        float angle = (chance.Next() * 2 - 1) * sheet.Turn * MathF.PI / 180;
        var (from, to) = (corner / sprite.Size, (corner + new Vector2(Cell)) / sprite.Size);
        TileMesh.Add(mesh, sprite, middle + place * sheet.Spread + sheet.Offset, size, from, to, angle);
    }

    /// <summary>The same in every game, so that a board looks the same whenever it is shown.</summary>
    struct Dice(int cell, int number, int sheet)
    {
        uint _state = Mix((uint)(cell * 73856093) ^ (uint)(number * 19349663) ^ (uint)(sheet * 83492791));

        /// <summary>From 0 to 1, without 1.</summary>
        public float Next()
        {
            _state = _state * 1664525 + 1013904223;
            return (_state >> 8) / (float)(1 << 24);
        }

        /// <summary>Without it, neighbours would begin with the same picture.</summary>
        static uint Mix(uint seed)
        {
            seed = (seed ^ (seed >> 15)) * 0x85ebca6b;
            seed = (seed ^ (seed >> 13)) * 0xc2b2ae35;
            return seed ^ (seed >> 16);
        }
    }

    /// <summary>Strews a number of pictures, chosen from a few that follow each other, over every cell.</summary>
    public sealed class Sheet
    {
        [Bound] int _first, _pictures = 1, _count = 1, _chance;
        [Bound] Vector2 _size = new(Cell), _offset;
        [Bound] float _spread = Cell, _turn;
        [Bound] bool _below;

        public int First => _first;
        public int Pictures => _pictures;
        public int Count => _count;

        /// <summary>Sheets with the same chance and count lie in the same places: an underside below its cloud.</summary>
        public int Chance => _chance;

        /// <summary>The smallest and the largest, in units of the board.</summary>
        public Vector2 Size => _size;

        public Vector2 Offset => _offset;

        /// <summary>How far apart their middles may lie.</summary>
        public float Spread => _spread;

        /// <summary>How far a picture may be turned to either side, in degrees.</summary>
        public float Turn => _turn;

        public bool IsBelow => _below;
    }
}
