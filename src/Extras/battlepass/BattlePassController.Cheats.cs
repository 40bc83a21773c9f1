using core;
using model.content;
using server;

namespace battlepass;

/// <summary>Cheats for the season.</summary>
partial class BattlePassController : IHaveCheats
{
    public IEnumerable<Cheat> Cheats =>
    [
        Cheat.Counted("medals", "NUMBER gives medals for the season", count => TakeMedals(count, needWindow: false, needIncreaseLastReceived: true)),
        new("pass", "gives the premium track for free",
            _ => new BattlePassRewardItem().Apply(SystemController.User, model.config.RewardSource.CHEAT_PANEL, SystemController)),
        new("season", "ends the season now", _ => Data.endTimestamp = ServerController.GetServerTimeInMilliseconds().ServerTime),
    ];
}
