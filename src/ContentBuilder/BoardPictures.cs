using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace builder;

/// <summary>The sprite that stands for an obstacle or a piece on a <see cref="BoardSheet"/>.</summary>
static class BoardPictures
{
    static readonly string[] Colors = ["", "green", "red", "violet", "yellow", "blue", "pink"];
    static readonly uint[] Paints = [0xffffffff, 0xff35b54a, 0xffe8383c, 0xff8a46d8, 0xffffc926, 0xff28a4ee, 0xfff067ae];

    public static uint Paint(uint color) => Paints[color];

    public static string? Of(GameFieldCellData cell) => cell.type switch
    {
        CellType.BOX when cell.color > 0 => $"color-box-{Colors[cell.color]}",
        CellType.BOX when cell.grade == 0 => null,
        CellType.BOX => $"box-{Math.Min(cell.grade, 5)}",
        CellType.STATUE => $"statue-{Math.Clamp(cell.grade, 1, 3)}",
        CellType.FLOWER_BED => $"flowers-{Math.Clamp(cell.grade, 1, 3)}",
        CellType.CAMERA => "cell-camera",
        CellType.MONKEY => "monkey",
        CellType.FLOWER_POT => "pot",
        CellType.CHEST => "treasure-chest",
        _ => null,
    };

    public static string OfLarge(CellType type) => type switch
    {
        CellType.CAKE => "sweets-lid",
        CellType.MINIBAR => "minibar",
        CellType.PENDANT_BOX => "jewel-case-4",
        CellType.FRIDGE => "fridge",
        CellType.TYR => "range",
        CellType.SAFE => "safe-6",
        CellType.POPCORN_MACHINE => "popcorn-machine",
        _ => "parasol-ground",
    };

    /// <summary>None for a piece of a random colour.</summary>
    public static string? Of(GameFieldChipData chip) => chip.type switch
    {
        ChipType.COLOR => chip.color == 0 ? null : $"piece-{Colors[chip.color]}",
        ChipType.BOMB => "special-bomb",
        ChipType.LINEAR => "special-line",
        ChipType.MULTI => "special-multi",
        ChipType.FLY => "special-rocket",
        ChipType.COCKTAIL => $"cupcake-{Colors[chip.color]}",
        ChipType.COCONUT => $"coconut-{chip.grade}",
        ChipType.PINATA => $"pinata-{chip.grade}",
        ChipType.ICE_CREAM => $"ice-cream-{chip.grade}",
        ChipType.DONUT => $"donut-{chip.grade}",
        ChipType.GEODE => $"geode-{chip.grade}",
        ChipType.CRAB_IN_SUB => chip.additionalData == 1 ? "helmet-crab" : "helmet-empty",
        ChipType.OYSTER => chip.grade == 1 ? "oyster-open" : "oyster-closed",
        ChipType.FLOATER => "duck",
        ChipType.BELL => "golden-bell",
        ChipType.BONUS => "bonus-coin",
        ChipType.KEY => "chest-key",
        ChipType.POPCORN_BAG => "popcorn-1",
        ChipType.EMPTY or ChipType.MK => null,
        _ => chip.type.ToString().ToLowerInvariant(),
    };
}
