using System.Numerics;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>What all views of the board do with their nodes and pictures.</summary>
static class FieldNodes
{
    /// <summary>Puts a node at a place of the board, with the depth that decides who stands in front.</summary>
    public static void Place(this Node node, Vector3 position)
    {
        node.LocalPosition = position.ToFlat();
        node.Z = position.Z;
    }

    /// <summary>The place without its depth.</summary>
    public static Vector2 ToFlat(this Vector3 position) => new(position.X, position.Y);

    /// <summary>Shows a picture or nothing. Of the many layers that a cell or piece may have, most are off and cost nothing.</summary>
    public static void Show(this WorldSprite renderer, Sprite? sprite)
    {
        renderer.Sprite = sprite;
        renderer.Enabled = sprite != null;
    }

    /// <summary>Sets how far a picture shows; not at all, and it costs nothing.</summary>
    public static void Fade(this WorldSprite renderer, float alpha)
    {
        renderer.Alpha = alpha;
        renderer.Enabled = alpha > 0;
    }

    /// <summary>Draws it above the whole board, or back among the other pieces.</summary>
    public static void Lift(this WorldSprite renderer, bool isLifted)
    {
        renderer.SortingLayer = isLifted ? GameFieldViewConfig.VFX_ABOVE_LAYER : GameFieldViewConfig.GAMEFIELD_LAYER;
        renderer.SortingOrder = isLifted ? GameFieldViewConfig.HINT_SORTING_ORDER : GameFieldViewConfig.CHIP_SORTING_ORDER;
    }
}
