using clans;
using engine.scene;
using engine.ui.controls;
using model.user;

namespace events.clanevents;

/// <summary>What the row of a clan has besides that of a player: an emblem, and a tap tells more of the clan.</summary>
public sealed class InterClanItemClanPresenter : Component
{
    [Bound] ClanEmblemComponent _emblem;
    [Bound] Button _trigger;

    public void Init(LeaderboardPlayer clan, Action<LeaderboardPlayer> onTap)
    {
        _emblem.Init(clan.PlayerIcon ?? "");
        _trigger.Clicked.Set(() => onTap(clan));
    }
}
