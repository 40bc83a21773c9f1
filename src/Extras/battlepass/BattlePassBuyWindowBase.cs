/*
 * Runs the purchase window for the season's premium track, in a layout with either one offer or
 * two. PrepareLinks wires the buttons, and HandleArguments then picks the layout through IsBonus,
 * on which the buy button, the reported window type and the listed goods depend. A click goes
 * through Buy to the bank, which calls back into the season's controller for the sale itself.
 * OnUpdate watches the season and leaves through OnClose, which subclasses can redirect.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using shop;
using views;
using views.kit.bubbles;

namespace battlepass;

/// <summary>Sells the premium track. Early in the season there is also a pack with medals, which completes some steps at once.</summary>
public abstract class BattlePassBuyWindowBase : BaseUIController<BattlePassBuyWindowParameters>
{
    [Bound] Button _closeButton, _buyButton, _buyButtonBonusLeft, _buyButtonBonusRight, _buyButtonBonusRightInfo;
    [Bound] Label _buyButtonText, _buyButtonBonusLeftText, _buyButtonBonusRightText, _buyButtonBonusRightDescriptionText;
    [Bound] TextBubblePresenter _buyButtonBonusRightTooltip;
    [Bound] Node _buyButtonContainer, _buyButtonBonusContainer;

    /// <summary>Whether the window offers both the pass alone and the pass with medals.</summary>
    public bool IsBonus { get; private set; }

    /// <summary>Name of the window in statistics.</summary>
    protected abstract string StatisticName { get; }

    protected virtual string WindowType => IsBonus ? "double" : "single";

    protected static BattlePassController Pass => Features.Get<BattlePassController>();
    /// <summary>
    /// Model can be null without a season, so this property, Plain and Bonus need a loaded one.
    /// </summary>
    protected static BattlePassModel Model => Pass.Model!;
    protected static BankGoods Plain => Model.bankGood!;

    /// <summary>Coins that the player gets at once with the pass.</summary>
    protected static string Coins => LocalizationManager.FormatNumber(Plain.RewardModel?.GetRewardByType(RewardType.money)?.Value ?? 0);

    /// <summary>Maximum number of lives with the premium track.</summary>
    protected static int Lives => Model.additionalLifeCount + SystemController.User.additionalLives.GetMaxLivesCount(LifeDataType.Default);

    protected BattlePassBuyWindowParameters Arguments { get; private set; } = new();

    protected Button BuyButton => IsBonus ? _buyButtonBonusRight : _buyButton;

    static BankGoods Bonus => Model.bankGood2!;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            if (HideInProcess) return;
            Report("close");
            OnClose();
        });
        _buyButton.Clicked.Add(() => Buy(Plain).Forget());
        _buyButtonBonusLeft.Clicked.Add(() => Buy(Plain).Forget());
        _buyButtonBonusRight.Clicked.Add(() => Buy(Bonus).Forget());
        _buyButtonBonusRightTooltip.Init(autoHide: true);
        _buyButtonBonusRightInfo.Clicked.Add(_buyButtonBonusRightTooltip.Show);
    }

    protected override void ReportAction(string action) => Report(action);

    protected override void HandleArguments(BattlePassBuyWindowParameters? argument)
    {
        // A null argument keeps the earlier arguments, or the defaults if there were none.
        Arguments = argument ?? Arguments;
        // With hideBonusStage at 10, a player at step 9 still sees both offers, and at step 10
        // only the pass.
        IsBonus = !Arguments.OnlyOneGoods && Pass.Data.passedStep < Model.hideBonusStage;
        _buyButtonContainer.ActiveSelf = !IsBonus;
        _buyButtonBonusContainer.ActiveSelf = IsBonus;
        _buyButtonText.Text = _buyButtonBonusLeftText.Text = BankItemPresenter.GetPriceText(Plain);
        // Bonus is read in the single layout too, so the season must define both goods.
        _buyButtonBonusRightText.Text = BankItemPresenter.GetPriceText(Bonus);
        int medals = Bonus.RewardModel?.GetReward<BattlePassItemRewardItem>()?.Value ?? 0;
        // Five medals become an enlarged "+5" and a line break, inserted at the placeholder of the
        // translation.
        _buyButtonBonusRightDescriptionText.Text = string.Format(
            CultureInfo.InvariantCulture, ScriptLocalization.bp_reskin_bonus_points_label, $"<size=150%>+{medals}</size>\n");
    }

    protected virtual void OnClose() => Close();

    /// <summary>Leads the player back if the season ends before they have decided. A payment in progress is completed.</summary>
    protected override void OnUpdate()
    {
        // IsOnSale is also false for an owner, so HasBoughtPass is tested separately; otherwise a
        // purchase would look like an expired offer. HideInProcess prevents another OnClose while
        // the window is already leaving.
        if (!LocalLock && !HideInProcess && !Pass.HasBoughtPass() && !Pass.IsOnSale()) OnClose();
    }

    async Task Buy(BankGoods goods)
    {
        // Clicks during hiding or a lock are dropped before anything is reported or sold.
        if (HideInProcess || LocalLock) return;
        Report("buy", goods.Id, goods.Currency);
        await Features.Get<BankController>().BuyFrom(this, goods, () =>
        {
            // Runs only once the bank invokes this callback, just before the sale, so a click
            // alone does not trigger it.
            Arguments.OnStartBuy?.Invoke();
            return Pass.Buy(goods);
        });
    }

    /// <summary>
    /// The double layout lists both ids as offered, while good holds the clicked one and stays
    /// empty for other actions.
    /// </summary>
    void Report(string action, string good = "", string currency = "") =>
        Pass.SendStatistic(StatisticName, action, 0, 0, WindowType, good, IsBonus ? $"{Plain.Id}, {Bonus.Id}" : Plain.Id, currency);
}
