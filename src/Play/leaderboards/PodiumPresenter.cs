/*
 * Fills the rows of the podium with the leading players, who must come sorted from the best down,
 * and lets each new occupant drop into place.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;
using model.user;

namespace leaderboards;

/// <summary>Shows the three best players on a podium, starting with the third.</summary>
public sealed class PodiumPresenter : Component
{
    const float Delay = 0.35f, StepDelay = 0.25f, JumpTime = 0.35f;
    static readonly Vector2 JumpHeight = new(0, 90);

    /// <summary>Starts with the first place.</summary>
    [Bound] List<LeaderboardItemPresenter> _steps;

    public void Show(IReadOnlyList<LeaderboardPlayer> players)
    {
        foreach (var (place, step) in _steps.Index())
        {
            step.Node.ActiveSelf = place < players.Count && players[place].Score > 0;
            // A row that already holds this player keeps its content and does not jump again when
            // the list is shown anew.
            if (!step.Node.ActiveSelf || step.PlayerModel.UserID == players[place].UserID) continue;
            step.Init(players[place], players[place].God, reward: null);
            var rest = step.Node.AnchoredPosition;
            // With three steps, the third place starts at 0.35 s, the second at 0.6 and the first
            // at 0.85.
            float start = Delay + (_steps.Count - 1 - place) * StepDelay;
            new Sequence().WithTarget(step.Node)
                .Insert(start, step.Node.TweenScale(1, JumpTime).From(Vector2.Zero).WithEase(Ease.OutBack))
                .Insert(start, step.Node.TweenAnchored(rest, JumpTime).From(rest + JumpHeight).WithEase(Ease.OutBounce));
        }
    }
}
