/*
 * Animates one place in the row of ducks and knows no rules: a tap only raises an event, and the
 * caller passes in what was hidden. SwimIn resets the place and has to run before a new row, since
 * the other animations leave the duck moved or flattened and a prize or sign visible. Reveal
 * serves the picked duck, ShowMissed the ones beside it.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using sound;
using views;

namespace events.funnyducks;

/// <summary>A duck on the pond. When tapped, it shivers, jumps aside and shows what it hid.</summary>
public sealed class FunnyDucksTarget : BaseViewCoreController
{
    const float SwimTime = 0.7f, ShiverTime = 0.45f, HopTime = 0.45f, HopHeight = 170, DiveTime = 0.25f, PrizeRise = 76, MissedRise = 96, MissedSize = 0.7f;

    [Bound] Button _button;
    [Bound] Node _duck, _splash, _nothing;
    [Bound] RewardItemPresenter _prize;

    /// <summary>
    /// Raised whether or not a pick is possible at the moment; the listener has to check.
    /// </summary>
    public event Action? Tapped;

    public Node Prize => _prize.Node;

    /// <summary>Swims in from behind the reeds.</summary>
    public Tween SwimIn(float from, float delay)
    {
        (_duck.ActiveSelf, _prize.Node.ActiveSelf, _nothing.ActiveSelf, _splash.ActiveSelf) = (true, false, false, false);
        (_duck.AnchoredPosition, _duck.Scale) = (new Vector2(from, 0), Vector2.One);
        // The duck was put at the start position above, so it waits there during the delay and not
        // in its old place.
        return _duck.TweenAnchoredX(0, SwimTime).WithEase(Ease.OutCubic).After(delay);
    }

    public Tween SwimOut(float to, float delay)
    {
        _prize.Node.ActiveSelf = _nothing.ActiveSelf = _splash.ActiveSelf = false;
        return _duck.TweenAnchoredX(to, SwimTime).WithEase(Ease.InCubic).After(delay);
    }

    /// <summary>Hides the duck, and only shows the sign for an empty one.</summary>
    public void ShowEmpty()
    {
        // Sets the end state of Reveal(null) without its animation. Size and height are written
        // outright, as ShowMissed may have left the sign at 0.7 and 96.
        _duck.ActiveSelf = false;
        _nothing.ActiveSelf = true;
        (_nothing.Scale, _nothing.AnchoredPosition) = (Vector2.One, new Vector2(0, PrizeRise));
    }

    /// <summary>Shows what the player would have found.</summary>
    /// <param name="hidden">Null for nothing.</param>
    public void ShowMissed(IReward? hidden)
    {
        if (hidden != null) _prize.Init(hidden);
        var shown = hidden != null ? _prize.Node : _nothing;
        shown.ActiveSelf = true;
        // The duck keeps its place here, so the prize or sign has to come in front of it.
        shown.MoveToFront();
        shown.TweenScale(MissedSize, HopTime).From(Vector2.Zero).WithEase(Ease.OutBack);
        shown.TweenAnchoredY(MissedRise, HopTime).From(0).WithEase(Ease.OutBack);
    }

    /// <param name="found">Null for nothing.</param>
    public Sequence Reveal(IReward? found)
    {
        SoundManager.Play(AudioClipType.map_decor_change_small);
        if (found != null) _prize.Init(found);
        var shown = found != null ? _prize.Node : _nothing;
        // Shiver from 0 to 0.45 seconds, then hop and prize together until 0.9. An empty duck
        // dives afterwards, until 1.15.
        var reveal = new Sequence().WithTarget(this)
            .Insert(0, _duck.PunchAngle(14, ShiverTime, vibrato: 8))
            .InsertCall(ShiverTime, () =>
            {
                _splash.ActiveSelf = shown.ActiveSelf = true;
                SoundManager.Play(found != null ? AudioClipType.mg_deductive_right1 : AudioClipType.mg_deductive_wrong);
            })
            .Insert(ShiverTime, _duck.Jump(new Vector2(96, -30), HopHeight, 1, HopTime))
            .Insert(ShiverTime, shown.TweenScale(1, HopTime).From(Vector2.Zero).WithEase(Ease.OutBack))
            .Insert(ShiverTime, shown.TweenAnchoredY(PrizeRise, HopTime).From(0).WithEase(Ease.OutBack));
        // Only the height goes to zero, which flattens the duck; SwimIn restores it.
        if (found == null) reveal.Append(_duck.TweenScale(new Vector2(1, 0), DiveTime).WithEase(Ease.InBack));
        return reveal;
    }

    protected override void OnCreate() => _button.Clicked.Add(() => Tapped?.Invoke());
}
