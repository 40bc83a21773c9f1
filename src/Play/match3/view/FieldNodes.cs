using System.Numerics;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>Helpers for the nodes and pictures of the board's views.</summary>
static class FieldNodes
{
    /// <summary>Moves a node to a position on the board. The depth decides what is in front.</summary>
    public static void Place(this Node node, Vector3 position)
    {
        node.LocalPosition = position.ToFlat();
        node.Z = position.Z;
    }

    /// <summary>Removes the depth.</summary>
    public static Vector2 ToFlat(this Vector3 position) => new(position.X, position.Y);

    /// <summary>Shows a picture, or switches the renderer off. Most of the possible layers of a cell or piece are off and cost nothing.</summary>
    public static void Show(this WorldSprite renderer, Sprite? sprite)
    {
        renderer.Sprite = sprite;
        renderer.Enabled = sprite != null;
    }

    /// <summary>Sets the opacity. At 0 the renderer is off and costs nothing.</summary>
    public static void Fade(this WorldSprite renderer, float alpha)
    {
        renderer.Alpha = alpha;
        renderer.Enabled = alpha > 0;
    }

    /// <summary>Draws it above the whole board, or among the other pieces.</summary>
    public static void Lift(this WorldSprite renderer, bool isLifted)
    {
        renderer.SortingLayer = isLifted ? GameFieldViewConfig.VFX_ABOVE_LAYER : GameFieldViewConfig.GAMEFIELD_LAYER;
        renderer.SortingOrder = isLifted ? GameFieldViewConfig.HINT_SORTING_ORDER : GameFieldViewConfig.CHIP_SORTING_ORDER;
    }
}
