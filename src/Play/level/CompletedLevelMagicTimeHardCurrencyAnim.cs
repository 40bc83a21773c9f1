/*
 * Plays the coin reward in the window of a won level. Init has to run first, because Animate and
 * its helpers read the panel and the amount from it. Animate then sends the coins along a curve to
 * the panel's target, and starts the panel's count as the first coin lands.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using services;
using shop;
using sound;
using views;

namespace level;

/// <summary>Lets the coins of a won level fly to the player's own one by one, while their number counts up.</summary>
public sealed class CompletedLevelMagicTimeHardCurrencyAnim : BaseViewCoreController
{
    const float FlightTime = 0.8f, CoinInterval = 0.08f, CountTime = 0.7f, FadeTime = 0.2f;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Label _text;

    /// <summary>Flies last. The others are copies of it.</summary>
    [Bound] Image _defaultImage;

    /// <summary>A point on the way to the counter.</summary>
    [Bound] Node _curveAnchor;

    [Bound] Node _vfx;
    [Bound] int _maxCount = 5;
    HardCurrencyPanelController _panel = null!;
    int _rewardCount;

    public void Init(HardCurrencyPanelController panel, int rewardCount)
    {
        (_panel, _rewardCount) = (panel, rewardCount);
        _canvasGroup.Alpha = 0;
        _text.Text = string.Create(CultureInfo.InvariantCulture, $"+{rewardCount}");
    }

    public IEnumerator Animate()
    {
        // Copies go in front, which keeps the original at the end. A reward of 3 with a maximum of
        // 5 gives two copies and the original; even a reward of 0 leaves one coin.
        var coins = new List<Image> { _defaultImage };
        while (coins.Count < Math.Min(_maxCount, _rewardCount)) coins.Insert(0, _defaultImage.Node.Clone(_defaultImage.Node.Parent).Require<Image>());
        yield return _canvasGroup.TweenAlpha(1, FadeTime).Done;
        var flight = new Sequence().WithTarget(this);
        for (int i = 0; i < coins.Count; i++) AddFlight(flight, coins[i], i * CoinInterval);
        // The first coin starts at once, so this wait ends on its landing. With five coins the
        // last one leaves at 0.32 s and lands at 1.12, while the number is still counting.
        yield return new Pause(FlightTime);
        Count();
        _vfx.Position = _panel.RewardFlyTarget.Position;
        _vfx.ActiveSelf = true;
        yield return flight.Done;
        _text.TweenAlpha(0, FadeTime);
    }

    void AddFlight(Sequence sequence, Image coin, float start)
    {
        var counter = _panel.RewardFlyTarget;
        sequence.Insert(start, coin.Node.Follow(GetPath, FlightTime, inWorld: true).WithEase(Ease.InQuint));
        sequence.InsertCall(start + 0.65, static () =>
        {
            SoundManager.Play(AudioClipType.CoinDestruction);
            VibrationController.Pulse();
        });
        // Fades the coin out within 0.02 s around its landing, so that it does not stay on top of
        // the counter.
        sequence.Insert(start + FlightTime - 0.016, coin.TweenAlpha(0, 0.02f));
        // The punch lasts as long as the gap between two coins, so one ends when the next begins.
        sequence.Insert(start + FlightTime, counter.PunchScale(new Vector2(0.1f), CoinInterval, vibrato: 1));
    }

    TweenPath GetPath(Vector2 start)
    {
        // Two curves meet at the anchor. The control points on both sides of it share its height,
        // so coins pass it horizontally without a kink. From (0, 0) over (100, 200), the first
        // curve is steered by (0, 100) and (50, 200).
        Vector2 way = _curveAnchor.Position, end = _panel.RewardFlyTarget.Position;
        float y = (start.Y + way.Y) / 2;
        return TweenPath.Bezier(
            start, way, new Vector2(start.X, y), way with { X = (start.X + way.X) / 2 }, end, way with { X = (end.X + way.X) / 2 }, end with { Y = y });
    }

    /// <summary>Counts up the number in the window. The real counter only changes when the player continues.</summary>
    void Count() => _panel.CountTo(SystemController.User.money.GetViewValue(MoneyData.Types.Hard) + _rewardCount, CountTime);
}
