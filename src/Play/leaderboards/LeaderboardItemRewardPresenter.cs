using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using views.kit.recipes;

namespace leaderboards;

/// <summary>The reward of a place: one picture for each of the first three, and one for all others.</summary>
public sealed class LeaderboardItemRewardPresenter : Component, IPlayPresenterTakeAnimation
{
    const float ChangeTime = 0.1f, SmallScale = 0.8f, TakeTime = 0.35f;

    [Bound] Image _defaultSprite;
    [Bound] Image[] _firstPlaces = [];

    /// <summary>Replaces the cup that was won.</summary>
    [Bound] Node? _present;

    Image? _activatedPlace;

    public void Init(int index)
    {
        _defaultSprite.Node.ActiveSelf = false;
        _present?.ActiveSelf = false;
        foreach (var place in _firstPlaces) place.Node.ActiveSelf = false;
        _activatedPlace = Find(index);
        (_activatedPlace.Node.ActiveSelf, _activatedPlace.Node.Scale, _activatedPlace.Alpha) = (true, Vector2.One, 1);
    }

    /// <summary>Animates the change to the reward of another place.</summary>
    public Sequence UpdateValues(int index)
    {
        var sequence = new Sequence().WithTarget(this);
        var (last, next) = (_activatedPlace, Find(index));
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

    /// <summary>Removes the cup. If the player has won it, a present replaces it.</summary>
    /// <param name="instant">Whether to skip the animation, because the cup was taken before the board was opened.</param>
    public void TakeCup(bool isPlayer, bool instant)
    {
        if (_present == null || _activatedPlace?.Node is not { ActiveSelf: true } cup) return;
        if (isPlayer) _present.ActiveSelf = true;
        if (instant)
        {
            cup.ActiveSelf = false;
            return;
        }
        cup.TweenScale(0, TakeTime).WithEase(Ease.InBack).OnComplete(() => cup.ActiveSelf = false);
        if (isPlayer) _present.TweenScale(1, TakeTime).From(Vector2.Zero).After(TakeTime).WithEase(Ease.OutBack);
    }

    public void PlayCollectAnimation(Node? vfxToPlay, out float animationDuration)
    {
        animationDuration = 0;
        var prize = _present is { ActiveSelf: true } ? _present : _activatedPlace?.Node;
        if (prize != null) ReadyToUseAnimations.PlayPresentCollectAnimation(prize, vfxToPlay, out animationDuration);
    }

    Image Find(int index) => index >= 0 && index < _firstPlaces.Length ? _firstPlaces[index] : _defaultSprite;
}
