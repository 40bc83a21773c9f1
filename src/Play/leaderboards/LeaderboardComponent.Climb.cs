using System.Numerics;
using engine.tweens;
using model.config;
using sound;

namespace leaderboards;

/// <summary>Moves the player's row up, past the players they have overtaken.</summary>
public partial class LeaderboardComponent
{
    /// <summary>Seconds before the climb, and its longest duration. Over thousands of places the climb is faster, not longer.</summary>
    const float ClimbDelay = 1, LongestClimb = 4;

    /// <summary>Rows visible above the player's own during the climb.</summary>
    const float RowsAhead = 2;

    const float SoundDelay = 0.3f;

    Sequence? _climb;
    int _placeBefore;

    /// <summary>Whether the player's row is moving.</summary>
    public bool IsAnimate => _climb is { IsActive: true };

    /// <summary>Starts at the place that the player's previous score would have on the current board.</summary>
    void ClimbFrom(int score)
    {
        int now = _user!.Index;
        _placeBefore = _players.Count(player => player != _user && (player.Score > score || score == 0 && player.Score == 0));
        if (_placeBefore <= now) return;
        float duration = Math.Min(1 + (_placeBefore - now) / 20f, LongestClimb);
        var row = PlayerPresenter!;
        row.ShowBefore(_placeBefore, score);
        _list.ScrollTo(_placeBefore);
        _list.Vertical = false;
        SetUserPlace(_placeBefore);
        _climb = new Sequence().WithTarget(this)
            .InsertCall(ClimbDelay, () => row.ShowClimbing(true))
            .Insert(ClimbDelay, To.Value(() => _userPlace, SetUserPlace, now, duration).WithEase(Ease.InOutQuad))
            .Insert(ClimbDelay, To.Value(() => score, value => row.SetScore((int)value), _user.Score, duration))
            .OnComplete(EndClimb);
        if (row.RewardPresenter is { } reward) _climb.Insert(ClimbDelay + duration, reward.UpdateValues(now));
        if (row.GetBadgeAnimation(now) is not { } badge) return;
        _climb.Insert(ClimbDelay + duration, badge);
        _climb.InsertCall(ClimbDelay + duration + SoundDelay, static () => SoundManager.Play(AudioClipType.star));
    }

    void EndClimb()
    {
        _climb = null;
        _list.Vertical = true;
        PlayerPresenter!.ShowClimbing(false);
        Fill(PlayerPresenter, _user!);
        _list.Refresh();
    }

    void SetUserPlace(float place)
    {
        _userPlace = place;
        PlayerPresenter!.SetPlayerPos((int)MathF.Round(place));
        float highest = Math.Max((place - RowsAhead) * _list.LineHeight, 0);
        if (_list.Content.AnchoredPosition.Y > highest) _list.Content.AnchoredPosition = new Vector2(_list.Content.AnchoredPosition.X, highest);
    }

    /// <summary>Moves overtaken players down by one place when the player's row passes them.</summary>
    void MakeRoom()
    {
        foreach (int index in _list.ShownRows)
        {
            if (index <= _user!.Index || index > _placeBefore) continue;
            float ahead = Math.Clamp(_userPlace - index + 1, 0, 1);
            _list.RaiseRow(index, ahead * _list.LineHeight);
            _list.GetRow(index)!.Require<LeaderboardItemPresenter>().SetPlayerPos(ahead > 0.5f ? index - 1 : index);
        }
    }
}
