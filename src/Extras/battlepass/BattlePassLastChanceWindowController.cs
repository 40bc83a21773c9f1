using engine.scene;

namespace battlepass;

/// <summary>Offers the premium track after the end of the season, for the rewards of all steps that the player has reached.</summary>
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
