/*
 * Shows one racer's score, progress bar and place, and animates the row from an earlier state to
 * the current one. Init must come first, and the row must already stand at its new height when
 * MoveFrom is called, because that height becomes the target of the movement.
 */
using System.Globalization;
using System.Numerics;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using leaderboards;
using model.user;

namespace events.race;

/// <summary>A racer next to the window before a level, with their place and progress.</summary>
public sealed class RaceEventIconLeaderboardItem : WidgetLeaderboardItem
{
    const float Delay = 1, Duration = 0.6f;

    [Bound] Slider _progressBar;

    /// <summary>Shown before the finish, and after it.</summary>
    [Bound] Node _place, _arrived;

    int _length = 1;
    Sequence? _moving;

    public void Init(LeaderboardPlayer racer, int length)
    {
        // A sequence still running for the previous racer would otherwise overwrite the new
        // values.
        _moving?.Kill();
        _length = length;
        Init(racer);
    }

    public override void SetScore(int score)
    {
        // Scores beyond the finish are capped: 12 of 10 reads 10/10 with a full bar.
        Value.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Min(score, _length)}/{_length}");
        _progressBar.Value = Math.Min((float)score / _length, 1);
        _arrived.ActiveSelf = score >= _length;
        _place.ActiveSelf = !_arrived.ActiveSelf;
    }

    /// <param name="last">The racer in the previous state.</param>
    /// <param name="height">Previous position of the row.</param>
    public void MoveFrom(LeaderboardPlayer last, float height)
    {
        var now = PlayerModel;
        // An unchanged row keeps its current position.
        if ((last.Score, last.Index) == (now.Score, now.Index)) return;
        float place = Node.AnchoredPosition.Y;
        Node.AnchoredPosition = Node.AnchoredPosition with { Y = height };
        SetScore(last.Score);
        SetPlayerPos(last.Index);
        // The old state stays for 1 second. Then the text jumps to the new score while bar and row
        // glide for 0.6 seconds; the place changes halfway, at 1.3.
        _moving = new Sequence().WithTarget(this)
            .InsertCall(Delay, () => SetScore(now.Score))
            .Insert(Delay, _progressBar.TweenValue((float)now.Score / _length, Duration).From((float)last.Score / _length))
            .Insert(Delay, Node.TweenAnchoredY(place, Duration).WithEase(Ease.InOutQuad))
            .InsertCall(Delay + Duration / 2, () => SetPlayerPos(now.Index));
        if (now.God && now.Score >= _length) _moving.Insert(Delay, _arrived.TweenScale(1, Duration).From(Vector2.Zero).WithEase(Ease.OutBack));
    }
}
