using System.Numerics;
using engine.scene;
using engine.ui.layout;

namespace views.kit.fitting;

/// <summary>Moves its element to a target, but not beyond the edges of its parent.</summary>
public sealed class UIElementSetter : Component
{
    Vector2 _fixedPos;

    /// <param name="pos">Relative to the parent. The other position is added to it.</param>
    /// <returns>The resulting position.</returns>
    public Vector2 SetPosition(Vector2 pos, Vector2 worldPos) => _fixedPos = CalcPosition(pos + worldPos, Node);

    public Vector2 GetPosition() => _fixedPos;

    /// <inheritdoc cref="SetPosition"/>
    public static Vector2 CalcPosition(Vector2 pos, Node element)
    {
        LayoutStage.Rebuild(element);
        if (element.Parent is { } parent)
        {
            var min = parent.Rect.Min - element.Rect.Min * element.Scale;
            var max = parent.Rect.Max - element.Rect.Max * element.Scale;
            pos = new Vector2(Keep(pos.X, min.X, max.X), Keep(pos.Y, min.Y, max.Y));
        }
        element.LocalPosition = pos;
        return element.AnchoredPosition;
    }

    /// <summary>An element that is larger than its parent is aligned with one of its edges.</summary>
    static float Keep(float value, float min, float max) => value < min ? min : value > max ? max : value;
}
