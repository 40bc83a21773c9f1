/*
 * Keeps one reward picture active at a time and remembers it in _activatedPlace. Init sets it
 * without animation, UpdateValues cross-fades from it to the next one, and PlayCollectAnimation
 * animates whichever is active. Find alone decides which picture belongs to an index.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using views.kit.recipes;

namespace leaderboards;

/// <summary>What a place on a board wins: a picture for each of the first three, and one for all others.</summary>
public sealed class LeaderboardItemRewardPresenter : Component, IPlayPresenterTakeAnimation
{
    const float ChangeTime = 0.1f, SmallScale = 0.8f;

    [Bound] Image _defaultSprite;
    [Bound] Image[] _firstPlaces = [];

    Image? _activatedPlace;

    public void Init(int index)
    {
        _defaultSprite.Node.ActiveSelf = false;
        foreach (var place in _firstPlaces) place.Node.ActiveSelf = false;
        // Scale and opacity are set as well, since a picture that faded out earlier was left small
        // and transparent.
        _activatedPlace = Find(index);
        (_activatedPlace.Node.ActiveSelf, _activatedPlace.Node.Scale, _activatedPlace.Alpha) = (true, Vector2.One, 1);
    }

    /// <summary>Changes to what another place wins.</summary>
    public Sequence UpdateValues(int index)
    {
        var sequence = new Sequence().WithTarget(this);
        var (last, next) = (_activatedPlace, Find(index));
        // Places that share a picture need no change: with three first places, going from 5 to 8
        // gives an empty sequence.
        if (last == next) return sequence;
        _activatedPlace = next;
        if (last != null)
        {
            sequence.Insert(0, last.TweenAlpha(0, ChangeTime).OnComplete(() => last.Node.ActiveSelf = false));
            sequence.Insert(0, last.Node.TweenScale(SmallScale, ChangeTime));
        }
        next.Node.ActiveSelf = true;
        sequence.Insert(0, next.TweenAlpha(1, ChangeTime).From(0));
        return sequence.Insert(0, next.Node.TweenScale(1, ChangeTime).From(new Vector2(SmallScale)));
    }

    public void PlayCollectAnimation(Node? vfxToPlay, out float animationDuration)
    {
        animationDuration = 0;
        if (_activatedPlace != null) ReadyToUseAnimations.PlayPresentCollectAnimation(_activatedPlace.Node, vfxToPlay, out animationDuration);
    }

    /// <summary>
    /// The index counts from 0: with three pictures, 0 to 2 have their own, while 3 or -1 gives the
    /// default.
    /// </summary>
    Image Find(int index) => index >= 0 && index < _firstPlaces.Length ? _firstPlaces[index] : _defaultSprite;
}
