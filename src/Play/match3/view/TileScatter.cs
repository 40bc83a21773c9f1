using System.Numerics;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>Scatters pictures over the cells of a layer: leaves, puffs and glints make cells look different and hide their borders.</summary>
public sealed class TileScatter : Component
{
    const float Cell = GameFieldConfig.GAME_FIELD_CELL_SIZE;

    /// <summary>The pictures are arranged in rows of four, below the tiles in the layer's picture.</summary>
    const int TilesHeight = 800, PicturesInRow = 4;

    /// <summary>From bottom to top. Each covers all cells.</summary>
    [Bound] Sheet[] _sheets = [];

    /// <param name="isBelow">Whether to add what is below the tiles, instead of what is on them.</param>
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
        // Every picture has its own part of the cell, so that no part stays empty. The parts rotate from cell to cell.
        int columns = (int)MathF.Ceiling(MathF.Sqrt(sheet.Count));
        int rows = (sheet.Count + columns - 1) / columns;
        int part = (number + cell * 5) % sheet.Count;
        var place = new Vector2((part % columns + chance.Next()) / columns, (part / columns + chance.Next()) / rows) - new Vector2(0.5f);
        var size = new Vector2(float.Lerp(sheet.Size.X, sheet.Size.Y, chance.Next()));
        float angle = (chance.Next() * 2 - 1) * sheet.Turn * MathF.PI / 180;
        var (from, to) = (corner / sprite.Size, (corner + new Vector2(Cell)) / sprite.Size);
        TileMesh.Add(mesh, sprite, middle + place * sheet.Spread + sheet.Offset, size, from, to, angle);
    }

    /// <summary>Random numbers that are the same in every game, so that a board always looks the same.</summary>
    struct Dice(int cell, int number, int sheet)
    {
        uint _state = Mix((uint)(cell * 73856093) ^ (uint)(number * 19349663) ^ (uint)(sheet * 83492791));

        /// <summary>Returns a number from 0 to below 1.</summary>
        public float Next()
        {
            _state = _state * 1664525 + 1013904223;
            return (_state >> 8) / (float)(1 << 24);
        }

        /// <summary>Without this, neighbouring cells would start with the same picture.</summary>
        static uint Mix(uint seed)
        {
            seed = (seed ^ (seed >> 15)) * 0x85ebca6b;
            seed = (seed ^ (seed >> 13)) * 0xc2b2ae35;
            return seed ^ (seed >> 16);
        }
    }

    /// <summary>Scatters a number of pictures, chosen from several consecutive ones, over every cell.</summary>
    public sealed class Sheet
    {
        [Bound] int _first, _pictures = 1, _count = 1, _chance;
        [Bound] Vector2 _size = new(Cell), _offset;
        [Bound] float _spread = Cell, _turn;
        [Bound] bool _below;

        public int First => _first;
        public int Pictures => _pictures;
        public int Count => _count;

        /// <summary>Seed. Sheets with the same seed and count use the same positions, for example an underside and its cloud.</summary>
        public int Chance => _chance;

        /// <summary>The smallest and largest size, in units of the board.</summary>
        public Vector2 Size => _size;

        public Vector2 Offset => _offset;

        /// <summary>Largest distance between their centres.</summary>
        public float Spread => _spread;

        /// <summary>Largest rotation to either side, in degrees.</summary>
        public float Turn => _turn;

        public bool IsBelow => _below;
    }
}
