/*
 * Names the kinds of ground layer, which decide the cells a layer fills, how updates change them,
 * and its sorting order.
 */
namespace match3.view;

partial class GameFieldTileBackgroundController
{
    /// <summary>Layers below and above the cells.</summary>
    public enum TYPE
    {
        GLASS = 0,
        WATER = 1,
        RESIN = 2,
        HARD_GLASS = 3,
        CLOUD = 5,
        BUSH = 6,
        FIELD = 7,
        HIDDEN_FIELD = 8,
        HIDDEN_FIELD_MASK = 9,
        CARPET = 10,
    }
}
