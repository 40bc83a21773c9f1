/*
 * Adds a clan emblem and a tap to the common leaderboard row, and leaves it to the listeners of
 * Tapped to decide what a tap opens.
 */
using engine;
using engine.scene;
using engine.ui.controls;
using model.content;
using model.user;
using ui.clans;
using ui.leaderboards;

namespace ui.events.clans;

/// <summary>A clan on the board of clans.</summary>
public sealed class InterClanItemClanPresenter : LeaderboardItemPresenter
{
    [Bound] ClanEmblemComponent _emblem;
    [Bound] Button _trigger;

    /// <summary>The player wants to know more of it.</summary>
    public event Action<LeaderboardPlayer>? Tapped;

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _emblem.Init(player.PlayerIcon ?? "");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // PlayerModel is read at the tap, so a row that was initialised anew reports its present
        // clan.
        _trigger.Clicked.Add(() => Tapped?.Invoke(PlayerModel));
    }
}
