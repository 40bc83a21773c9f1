/*
 * Chains single runs on track 0: each completion calls PlayNext, which starts the following name
 * and wraps round after the last. An empty list plays nothing.
 */
using engine.animation;
using engine.scene;
using engine.skeletons;

namespace spares.characters;

/// <summary>Plays several animations of a character in a loop.</summary>
public sealed class SkeletalAnimSequence : Component
{
    [Bound] SkeletonView _skeletonView;
    [Bound] string[] _orderToPlayAnims;
    int _next;

    protected override void OnCreate() => PlayNext(null);

    void PlayNext(TrackEntry? last)
    {
        if (_orderToPlayAnims.Length > 0)
            _skeletonView.State.Set(0, _orderToPlayAnims[_next++ % _orderToPlayAnims.Length], loops: false).Completed.Add(PlayNext);
    }
}
