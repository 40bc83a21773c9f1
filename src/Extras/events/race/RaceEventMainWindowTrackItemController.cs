using System.Globalization;
using engine.scene;
using engine.tweens;
using leaderboards;
using model.config;
using model.content;
using model.user;
using sound;

namespace events.race;

/// <summary>A lane of the regatta, with the boat of a racer and the possible cup.</summary>
public sealed class RaceEventMainWindowTrackItemController : LeaderboardItemPresenter
{
    /// <summary>Seconds before a boat moves, seconds per level, and minimum duration.</summary>
    const float Start = 0.5f, TimePerLevel = 0.45f, ShortestTime = 1;

    [Bound] Node _boat;

    /// <summary>Positions of the start and the finish.</summary>
    [Bound] Node _startPosition, _endPosition;

    /// <summary>Visible behind a moving boat.</summary>
    [Bound] Node _wake;

    /// <summary>Plays when the player finishes.</summary>
    [Bound] Node _firework;

    int _length = 1;

    public bool HasArrived => PlayerModel.Score >= _length;

    /// <param name="length">Number of levels to the finish.</param>
    public void Init(LeaderboardPlayer racer, LeaderboardEventReward? reward, int length)
    {
        _length = Math.Max(length, 1);
        Init(racer, racer.God, reward);
    }

    public override void SetScore(int score) =>
        Value.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Min(score, _length)}/{_length}");

    public void SetBoatPosition(int score)
    {
        _boat.AnchoredPosition = _boat.AnchoredPosition with { X = CalcNewPos(score) };
        if (score >= _length) RewardPresenter?.TakeCup(PlayerModel.God, instant: true);
    }

    /// <summary>Moves the boat from the position that the player last saw.</summary>
    public void SetBoatAnimatePosition(int oldScore, int newScore)
    {
        SetBoatPosition(oldScore);
        SetScore(oldScore);
        float time = Math.Max((newScore - oldScore) * TimePerLevel, ShortestTime);
        new Sequence().WithTarget(this)
            .InsertCall(Start, () => _wake.ActiveSelf = true)
            .Insert(Start, _boat.TweenAnchoredX(CalcNewPos(newScore), time).WithEase(Ease.InOutQuad))
            .Insert(Start, To.Value(() => oldScore, value => SetScore((int)value), newScore, time))
            .InsertCall(Start + time, () => Arrive(newScore));
    }

    void Arrive(int score)
    {
        _wake.ActiveSelf = false;
        if (score < _length) return;
        RewardPresenter?.TakeCup(PlayerModel.God, instant: false);
        if (!PlayerModel.God) return;
        _firework.ActiveSelf = true;
        SoundManager.Play(AudioClipType.GoalScore);
    }

    float CalcNewPos(int score) =>
        float.Lerp(_startPosition.AnchoredPosition.X, _endPosition.AnchoredPosition.X, Math.Clamp((float)score / _length, 0, 1));
}
