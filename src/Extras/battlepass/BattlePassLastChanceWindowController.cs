using engine.scene;

namespace battlepass;

/// <summary>The season is over. The premium track would still pay for all steps that the player has reached.</summary>
public sealed class BattlePassLastChanceWindowController : BattlePassBuyWindowBase
{
    [Bound] BattlePassRewardsOverview _overview;

    protected override string StatisticName => "battle_pass_last_chance";
    protected override string WindowType => base.WindowType + "_last_chance";

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _overview.Init(Pass.Track.GetAllRewards(Pass.Data.passedStep));
    }

    protected override void OnClose()
    {
        Close();
        Pass.Popups.TryToShowNextWindow();
    }
}
