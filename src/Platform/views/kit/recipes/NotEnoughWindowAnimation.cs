using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace views.kit.recipes;

/// <summary>
/// The animation of a window that sends the player to a level because something is missing: the level appears, an arrow leads to its reward, and the
/// play button attracts attention. Angles and positions come from the view.
/// </summary>
public sealed class NotEnoughWindowAnimation : Component
{
    const float Step = 0.15f, Time = 0.45f, MatchAngle = 20.3f, ArrowAngle = -90;

    static readonly Vector2 ArrowStart = new(41, 51), ArrowBend = new(110, -15), Peak = new(1.2f);

    [Bound] Node _playButton, _match3Image;
    [Bound] Image _arrowImage;
    [Bound] CanvasGroup _counter;

    /// <param name="toInsertIn">The window's own show animation.</param>
    public void MakeShowAnimation(Sequence toInsertIn, float startDelay)
    {
        ReadyToUseAnimations.SetZeroScale(_playButton, _match3Image, _counter.Node);
        var arrow = _arrowImage.Node;
        var path = TweenPath.Through(ArrowStart, ArrowBend, arrow.LocalPosition);
        float matchAngle = _match3Image.Angle;
        _match3Image.Angle = MatchAngle;
        (arrow.LocalPosition, arrow.Angle, _arrowImage.Alpha, _counter.Alpha) = (ArrowStart, ArrowAngle, 0, 0);
        toInsertIn
            .Insert(startDelay, ReadyToUseAnimations.DoBounceInSequence(_match3Image, Peak))
            .Insert(startDelay, _match3Image.TweenAngleShortest(matchAngle, Time))
            .Insert(startDelay + Step, arrow.Follow(_ => path, Time))
            .Insert(startDelay + Step, arrow.TweenAngleShortest(0, Time))
            .Insert(startDelay + Step, _arrowImage.TweenAlpha(1, Time))
            .Insert(startDelay + 2 * Step, ReadyToUseAnimations.DoBounceInSequence(_counter.Node, Peak))
            .Insert(startDelay + 2 * Step, _counter.TweenAlpha(1, Time))
            .Insert(startDelay + 3 * Step, ReadyToUseAnimations.DoBounceInSequence(_playButton, new Vector2(1.1f)));
    }
}
