using System.Numerics;
using engine.scene;
using engine.tweens;

namespace views;

/// <summary>The default animation of panels: they slide in from the edge of the screen.</summary>
public sealed class BasePanelView : BaseView
{
    const float Distance = 300;

    [Bound] PanelOrientation _orientation;
    [Bound] float _amplify = 1;

    /// <summary>Seconds of the animation for a large panel; 0 for the animation of small ones.</summary>
    [Bound] float _swing;

    public override Sequence GetShowSequence()
    {
        if (_swing <= 0) return GetShowSequence(Node, _orientation, _amplify);
        var place = Node.AnchoredPosition;
        return new Sequence().Insert(0, Node.TweenAnchored(place, _swing).From(place + GetWay(_orientation, _amplify)).WithEase(Ease.OutBack));
    }

    public override Sequence GetHideSequence() => GetHideSequence(Node, _orientation, _amplify);

    /// <param name="amplify">Factor for panels that extend further into the screen.</param>
    public static Sequence GetShowSequence(Node panel, PanelOrientation orientation, float amplify = 1)
    {
        var place = panel.AnchoredPosition;
        return new Sequence().Insert(Settings.PANEL_SHOW_DELAY,
            panel.TweenAnchored(place, Settings.PANEL_SHOW_TIME).From(place + GetWay(orientation, amplify)).WithEase(Settings.PANEL_SHOW_EASE));
    }

    /// <inheritdoc cref="GetShowSequence(Node, PanelOrientation, float)"/>
    public static Sequence GetHideSequence(Node panel, PanelOrientation orientation, float amplify = 1) =>
        new Sequence().Insert(Settings.PANEL_HIDE_DELAY, panel.TweenBy(GetWay(orientation, amplify), Settings.PANEL_HIDE_TIME).WithEase(Settings.PANEL_HIDE_EASE));

    static Vector2 GetWay(PanelOrientation orientation, float amplify) => Distance * amplify * orientation switch
    {
        PanelOrientation.Top => Vector2.UnitY,
        PanelOrientation.Bottom => -Vector2.UnitY,
        PanelOrientation.Left => -Vector2.UnitX,
        PanelOrientation.Right => Vector2.UnitX,
        PanelOrientation.TopRightCorner => Vector2.One,
        PanelOrientation.TopLeftCorner => new Vector2(-1, 1),
        PanelOrientation.BottomRightCorner => new Vector2(1, -1),
        _ => -Vector2.One,
    };
}
