using engine.animation;
using engine.scene;
using engine.skeletons;

namespace views.kit.characters;

/// <summary>Lets a character play some animations one after the other, again and again.</summary>
public sealed class SkeletalAnimSequence : Component
{
    [Bound] string[] _orderToPlayAnims;
    SkeletonView? _character;
    int _next;

    protected override void OnCreate()
    {
        _character = Node.Require<SkeletonView>();
        PlayNext(null);
    }

    void PlayNext(TrackEntry? last)
    {
        if (_orderToPlayAnims.Length > 0) _character!.State.Set(0, _orderToPlayAnims[_next++ % _orderToPlayAnims.Length], loops: false).Completed.Add(PlayNext);
    }
}
