using System.Globalization;
using analytics;
using core;
using engine.scene;
using engine.text;
using hud;
using level.prelose;
using match3.control;
using model.config;
using model.content;
using rewards;

namespace battlepass;

/// <summary>Appears among the events of a level that is about to be lost, and offers the premium track together with moves to continue.</summary>
public sealed class BattlePassQuitLevelIntegratedPanel : EventIconPresenter
{
    [Bound] Label _movesCount;

    /// <summary>Its text in the view has {0} for the number of moves.</summary>
    [Bound] Label _movesCountDescription;

    /// <summary>The player picture that comes with the premium track.</summary>
    [Bound] RewardItemPresenter _avatarImage;

    static BattlePassController Pass => Features.Get<BattlePassController>();

    public override void Init(HudIcon source)
    {
        base.Init(source);
        Pass.SendStatistic("battle_pass_widget", "show", str1: "pre_lose");
        string moves = BattlePassController.GetQuitLevelMoves().ToString(CultureInfo.InvariantCulture);
        _movesCount.Text = $"+{moves}";
        _movesCountDescription.Text = _movesCountDescription.Text.Replace("{0}", moves);
        var icon = Pass.Model?.bankGood?.RewardModel?.GetReward<UserIconRewardItem>();
        _avatarImage.Node.ActiveSelf = icon != null;
        if (icon != null) _avatarImage.Init(icon);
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
