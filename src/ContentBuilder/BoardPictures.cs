/*
 * Turns the data of a cell or piece into a sprite name, which BoardSheet looks up among its loaded
 * sprites, with the choice of picture left to ObstacleKinds and PieceKinds except for plain
 * coloured pieces.
 */
using match3.model;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace builder;

/// <summary>Finds the sprite for an obstacle or a piece on a <see cref="BoardSheet"/>.</summary>
static class BoardPictures
{
    /// <summary>
    /// The colour number is the index, so 2 gives "piece-red"; numbers above 6 throw.
    /// </summary>
    static readonly string[] Colors = ["", "green", "red", "violet", "yellow", "blue", "pink"];
    /// <summary>
    /// Must keep the order of Colors.
    /// </summary>
    static readonly uint[] Paints = [0xffffffff, 0xff35b54a, 0xffe8383c, 0xff8a46d8, 0xffffc926, 0xff28a4ee, 0xfff067ae];

    public static uint Paint(uint color) => Paints[color];

    public static string OfColor(uint color) => $"piece-{Colors[color]}";

    /// <summary>
    /// Colour takes precedence over grade, and grade 0 shows picture 1.
    /// </summary>
    public static string? Of(GameFieldCellData cell) =>
        ObstacleKinds.Of(cell) is var kind && cell.color > 0 ? kind.PictureAt((int)cell.color) : kind.PictureAt((int)Math.Max(cell.grade, 1));

    /// <summary>Returns null for a piece of a random colour.</summary>
    public static string? Of(GameFieldChipData chip) => chip.type switch
    {
        ChipType.COLOR => chip.color == 0 ? null : OfColor(chip.color),
        ChipType.COCKTAIL => PieceKinds.Of(chip.type).PictureAt((int)chip.color),
        ChipType.CRAB_IN_SUB => PieceKinds.Of(chip.type).PictureAt(2 + (int)chip.additionalData),
        _ => PieceKinds.Of(chip.type).PictureAt(chip.grade),
    };
}
