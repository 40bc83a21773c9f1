using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.config;
using sound;
using views;

namespace events.funnyducks;

/// <summary>Celebrates the grand prize: the screen darkens, the chest comes to the middle among fireworks, and its coins fly to the player's finds.</summary>
public sealed class FunnyDucksGrandPrize : BaseViewCoreController
{
    const float MoveTime = 0.8f, ChestSize = 2, FaderAlpha = 0.5f, DimTime = 0.4f, SalutStart = 0.2f, ChestFadeTime = 0.3f, BrightenStart = 2.5f,
        BrightenTime = 0.2f, GlowInDaylight = 0.35f, End = 5.5f;

    const float CoinsStart = 2, BetweenCoins = 0.3f, CoinFadeTime = 0.4f, FlyTime = 0.7f, BounceTime = 0.25f;

    [Bound] Image _fader;
    [Bound] Node _salut;

    /// <summary>Shines behind the chest, and stays for as long as coins come out of it.</summary>
    [Bound] CanvasGroup _glow;
    [Bound] List<CanvasGroup> _coins;

    /// <param name="chest">Leaves its place on the island for good.</param>
    /// <param name="goal">The cell in the basket to which the coins fly.</param>
    /// <param name="onArrival">Called when the first coin lands.</param>
    public Sequence Play(CanvasGroup chest, Node goal, Action onArrival)
    {
        Node.ActiveSelf = true;
        chest.Node.SetParent(Node);
        SoundManager.Play(AudioClipType.fireworks);
        var show = new Sequence().WithTarget(this)
            .Insert(0, chest.Node.TweenAnchored(Vector2.Zero, MoveTime).WithEase(Ease.InBack))
            .Insert(0, chest.Node.TweenScale(ChestSize, MoveTime).WithEase(Ease.OutBack))
            .Insert(0, _fader.TweenAlpha(FaderAlpha, DimTime))
            .InsertCall(SalutStart, () => _salut.ActiveSelf = true)
            .Insert(MoveTime, _glow.TweenAlpha(1, DimTime))
            .Insert(CoinsStart, chest.TweenAlpha(0, ChestFadeTime))
            .Insert(BrightenStart, _fader.TweenAlpha(0, BrightenTime))
            .Insert(BrightenStart, _glow.TweenAlpha(GlowInDaylight, BrightenTime))
            .InsertCall(CoinsStart + FlyTime, onArrival)
            .Insert(CoinsStart + _coins.Count * BetweenCoins, _glow.TweenAlpha(0, FlyTime));
        foreach (var (i, coin) in _coins.Index()) AddFlight(show, coin, goal, CoinsStart + i * BetweenCoins);
        return show.AppendInterval(Math.Max(End - show.Duration, 0));
    }

    static void AddFlight(Sequence show, CanvasGroup coin, Node goal, float start) => show
        .Insert(start, coin.TweenAlpha(1, CoinFadeTime))
        .Insert(start, coin.Node.TweenWorld(goal.Position, FlyTime).WithEase(Ease.InBack))
        .InsertCall(start + FlyTime, () =>
        {
            coin.Alpha = 0;
            SoundManager.Play(AudioClipType.GoalScore);
        })
        .Insert(start + FlyTime, goal.PunchScale(new Vector2(0.25f), BounceTime, vibrato: 2));
}
