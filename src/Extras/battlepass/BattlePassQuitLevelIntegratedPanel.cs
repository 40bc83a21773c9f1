using System.Globalization;
using analytics;
using core;
using engine.scene;
using engine.text;
using hud;
using level.prelose;
using match3.control;
using model.config;

namespace battlepass;

/// <summary>Appears among the events of a level that is about to be lost, and offers the premium track together with moves to continue.</summary>
public sealed class BattlePassQuitLevelIntegratedPanel : EventIconPresenter
{
    [Bound] Label _movesCount;

    static BattlePassController Pass => Features.Get<BattlePassController>();

    public override void Init(HudIcon source)
    {
        base.Init(source);
        Pass.SendStatistic("battle_pass_widget", "show", str1: "pre_lose");
        _movesCount.Text = string.Create(CultureInfo.InvariantCulture, $"+{BattlePassController.GetQuitLevelMoves()}");
    }

    protected override void OnClick()
    {
        StatisticController.SendActionsEvent("pre_lose", "pass");
        Pass.ShowBpBuyFromIntegratedPanel(GoOn, needAppendQuitLevelRewards: true, Window.PreloseWindow);
    }

    static void GoOn()
    {
        if (Pass.HasBoughtPass()) SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.ContinueGameAfterMovesPurchase();
        else Features.Get<PreloseController>().ShowAgain();
    }
}
