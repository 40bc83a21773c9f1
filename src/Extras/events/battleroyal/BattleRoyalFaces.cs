using System.Numerics;
using engine.scene;
using engine.tweens;
using leaderboards;
using model.config;
using model.user;
using sound;
using views;

namespace events.battleroyal;

/// <summary>The pictures of the participants, which appear one by one, starting with the player's.</summary>
public sealed class BattleRoyalFaces : BaseViewCoreController
{
    const float PopTime = 0.25f, AfterFirst = 0.3f, Step = 0.07f, OwnSize = 1.2f;

    [Bound] LeaderboardItemPresenter _face;

    /// <summary>The number that fits into the view.</summary>
    [Bound] int _most = 14;

    /// <summary>Lets the pictures appear one by one.</summary>
    /// <returns>Seconds at which the last one is visible.</returns>
    public double Show(IReadOnlyList<LeaderboardPlayer> players, Sequence sequence, double start)
    {
        var size = _face.Node.Scale;
        foreach (var (i, player) in players.Take(_most).Index())
        {
            var face = _face.Node.Clone(Node);
            face.ActiveSelf = true;
            face.Require<LeaderboardItemPresenter>().Init(player, player.God, reward: null);
            double time = start + i * Step + (i > 0 ? AfterFirst : 0);
            sequence.Insert(time, face.TweenScale(player.God ? size * OwnSize : size, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
            sequence.InsertCall(time, static () => SoundManager.Play(AudioClipType.comics_speech));
        }
        return start + AfterFirst + Math.Min(players.Count, _most) * Step + PopTime;
    }
}
