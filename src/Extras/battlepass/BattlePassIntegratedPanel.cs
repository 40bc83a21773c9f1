using analytics;
using core;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace battlepass;

/// <param name="AfterBpWindowClosed">Returns to the window next to which the offer was shown.</param>
/// <param name="Beside">The window next to the panel.</param>
public sealed record BattlePassIntegratedPanelParams(Action AfterBpWindowClosed, Window Beside);

/// <summary>Offers the premium track next to another window.</summary>
public class BattlePassIntegratedPanel : BaseUIController<BattlePassIntegratedPanelParams>
{
    [Bound] Button _butButton;

    static BattlePassController Pass => Features.Get<BattlePassController>();

    /// <summary>Shows the panel, unless there is nothing to offer.</summary>
    public static void TryShow(UiPanel panel, Window beside, Action afterBpWindowClosed)
    {
        if (!Pass.CanShowIntegratedPanel()) return;
        Pass.SendStatistic("battle_pass_widget", "show", str1: "buy_lifes");
        SystemController.ViewManager.Show<BattlePassIntegratedPanel, BattlePassIntegratedPanelParams>(
            panel, new BattlePassIntegratedPanelParams(afterBpWindowClosed, beside));
    }

    /// <summary>The player's current action, as named in statistics.</summary>
    protected virtual string Placement => "buy_lifes";

    protected override void HandleArguments(BattlePassIntegratedPanelParams? argument)
    {
        if (argument == null) return;
        _butButton.Clicked.Add(() =>
        {
            StatisticController.SendActionsEvent(Placement, "pass");
            Pass.ShowBpBuyFromIntegratedPanel(argument.AfterBpWindowClosed, needAppendQuitLevelRewards: false, argument.Beside);
        });
    }
}
