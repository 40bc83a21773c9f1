/*
 * Fills the reward's label and bubble from the promo settings; the invitation calls either Show or
 * Hide, depending on whether linking pays.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using views;

namespace account;

/// <summary>The reward for the player's first linked account.</summary>
public sealed class ServiceRewardPresenter : BaseViewCoreController
{
    [Bound] Button _rewardButton;
    [Bound] Label _money;
    [Bound] RewardBubblePresenter _rewardBubble;

    public void Show()
    {
        var reward = SystemController.SystemModel.FacebookPromo.reward;
        _rewardBubble.Init(reward, autoHide: true);
        _rewardButton.Clicked.Set(_rewardBubble.Show);
        // Takes the first item of type money. A missing reward, item or amount counts as 0 and
        // leaves the label empty, while 50 gives "+50".
        int coins = reward?.rewards.OfType<MoneyRewardItem>().FirstOrDefault(static item => item.type == RewardType.money)?.reward?.Value ?? 0;
        _money.Text = coins == 0 ? "" : $"+{coins.ToString(CultureInfo.InvariantCulture)}";
    }

    public void Hide() => Node.ActiveSelf = false;
}
