/*
 * Fills a shop cell for a pack: the base class sets coins, price and button, then Init adds the
 * title, header colour, labels and a copy of the reward cell for each booster or time-limited
 * reward.
 */
using core;
using engine.scene;
using engine.text;
using model.config;
using model.content;
using rewards;
using views.colors;

namespace shop;

/// <summary>A pack of several things. Its second style shows amounts above time-limited things.</summary>
public sealed class BankBoosterPresenter : BankItemPresenter
{
    [Bound] Label _titleText;
    [Bound] ColorableWindow _header;
    [Bound] Node _bestPrice, _playerChoice, _elementsContainer, _endlessElementsContainer;
    [Bound] RewardItemPresenter _rewardItemPresenter;

    public override void Init(BankGoods goods, Action<BankGoods> buyProduct)
    {
        base.Init(goods, buyProduct);
        _titleText.Text = LocalizationManager.GetTranslation(goods.Title);
        _header.SetColor((ColorCode)goods.ColorCode);
        // With only a few packs, there is nothing to compare.
        bool isCompared = SystemController.ViewManager.Get<BankWindowController>(Window.Bank) is { IsFullBank: true };
        // Both labels need an existing bank window that shows its full range; otherwise they stay
        // hidden even if the goods are marked.
        _bestPrice.ActiveSelf = isCompared && goods.BestPrice;
        _playerChoice.ActiveSelf = isCompared && goods.PlayerChoice;
        // Coins get no cell here, since the base class already shows their amount.
        foreach (var reward in goods.RewardModel?.rewards ?? [])
            if (reward.Type is RewardType.booster or RewardType.start_booster or RewardType.endlessLive or RewardType.endlessStart_Booster)
                _rewardItemPresenter.Clone(
                    reward, SystemController.SystemModel.BankModel.V2 && reward.Type.IsTimingReward() ? _endlessElementsContainer : _elementsContainer);
        // Runs after the cells are added, since a container without children is hidden.
        foreach (var container in new[] { _elementsContainer, _endlessElementsContainer }) container.ActiveSelf = container.Children.Count > 0;
    }
}
