using engine.scene;
using engine.skeletons;
using engine.tweens;
using views.kit.recipes;

namespace views.kit.characters;

/// <summary>A character that comes and goes with its window, which adds it to its own way in and out.</summary>
public sealed class SkeletalGraphicController : Component
{
    const float VisibleFrom = 0.1f, ShortestShow = 0.4f;

    [Bound] SkeletonView _skeletonView;
    [Bound] string _animationIn = "in+animation", _animationIdle = "idle", _animationOut = "out";

    /// <summary>Seconds until it comes, and for its way out.</summary>
    [Bound] float _delay, _outDuration = 0.6f;

    /// <summary>How much faster than usual it goes.</summary>
    [Bound] float _timeScaleSpeedup;

    /// <summary>It slides past the edge of the screen instead of playing its way out.</summary>
    [Bound] bool _slideHide;

    /// <summary>It slides while the window closes instead of afterwards.</summary>
    [Bound] bool _insertOutAnimation;

    bool _isHiding;

    public void MakeShowAnimation(Sequence sequence)
    {
        _skeletonView.Alpha = 0;
        sequence.InsertCall(_delay, () =>
        {
            _skeletonView.State.Set(0, _animationIn, loops: false);
            _skeletonView.State.Add(0, _animationIdle, loops: true);
        });
        sequence.InsertCall(Math.Max(_delay, VisibleFrom), () => _skeletonView.Alpha = 1);
        sequence.InsertCall(ShortestShow, static () => { });
    }

    /// <summary>A second way out adds nothing.</summary>
    public void MakeHideAnimation(Sequence sequence)
    {
        if (_isHiding) return;
        _isHiding = true;
        if (_slideHide)
        {
            sequence.Insert(
                _insertOutAnimation ? 0 : sequence.Duration, ReadyToUseAnimations.DoCharacterHorizontalSlideBack(_skeletonView.Node, 0, _outDuration));
            return;
        }
        sequence.InsertCall(0, () =>
        {
            _skeletonView.State.Set(0, _animationOut, loops: false);
            _skeletonView.State.TimeScale = 1 + _timeScaleSpeedup;
        });
        sequence.AppendInterval(_outDuration);
    }
}
