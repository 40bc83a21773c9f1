using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using model.tutorial;
using tutorial;
using views;

namespace battlepass;

/// <summary>Shows all rewards of the premium track when the player has reached certain steps without it.</summary>
public sealed class BattlePassMotivationWindowController : BattlePassBuyWindowBase, ITutorialWindowTarget
{
    [Bound] BattlePassRewardsOverview _overview;

    /// <summary>The rewards that the player gets at once.</summary>
    [Bound] Label _atOnce;

    protected override string StatisticName => "battle_pass_motivation";
    protected override string WindowType => base.WindowType + "_motivation";

    /// <summary>An arrow shows where to tap, once per season.</summary>
    public override async Task Show()
    {
        await base.Show();
        if (Pass.Data.motivationTutorPassed || !UiActive()) return;
        Pass.Data.motivationTutorPassed = true;
        TutorialController.AddAfterTutorialArrow(new AfterTutorialPointerConfig
        {
            target = ThisWindow.ToString(), element = "buyButton", pointer = new PointerConfig { rotation = 90, offset = 170 },
        }).Forget();
    }

    public Node? GetTutorialElement(string elementName) => BuyButton.Node;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _overview.Init(Pass.Track.GetAllRewards(Model.steps.Count - 1));
        _atOnce.Text = string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation("bp_motivation_at_once"), Coins, Lives);
    }
}
