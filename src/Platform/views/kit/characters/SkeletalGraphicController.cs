using engine.scene;
using engine.skeletons;
using engine.tweens;
using views.kit.recipes;

namespace views.kit.characters;

/// <summary>A character that appears and disappears with its window, as part of the window's animations.</summary>
public sealed class SkeletalGraphicController : Component
{
    const float VisibleFrom = 0.1f, ShortestShow = 0.4f;

    [Bound] SkeletonView _skeletonView;
    [Bound] string _animationIn = "in+animation", _animationIdle = "idle", _animationOut = "out";

    /// <summary>Seconds before it appears, and seconds of its disappearance.</summary>
    [Bound] float _delay, _outDuration = 0.6f;

    /// <summary>Factor for the speed of the disappearance.</summary>
    [Bound] float _timeScaleSpeedup;

    /// <summary>Whether it slides off the screen instead of playing its own animation.</summary>
    [Bound] bool _slideHide;

    /// <summary>Whether it slides while the window closes instead of afterwards.</summary>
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

    /// <summary>Further calls do nothing.</summary>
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
