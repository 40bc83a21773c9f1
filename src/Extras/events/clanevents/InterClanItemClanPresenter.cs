using clans;
using engine.scene;
using engine.ui.controls;
using model.user;

namespace events.clanevents;

/// <summary>Adds the emblem to the row of a clan. A tap opens the clan's page.</summary>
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
