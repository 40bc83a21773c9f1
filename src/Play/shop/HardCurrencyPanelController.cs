using System.Numerics;
using analytics;
using core;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using rewards;
using views;

namespace shop;

/// <summary>The player's coins, without those that are still flying to the counter, and a button for buying more.</summary>
public sealed class HardCurrencyPanelController : BaseUIController<bool>, IRewardFlyTargetProvider
{
    const float CountTime = 1;

    [Bound] Label _value;
    [Bound] Button _addButton;
    [Bound] Node _rewardFlyTarget;

    /// <summary>The displayed number.</summary>
    long? _shown;

    /// <summary>Set by the window that uses the panel.</summary>
    public HardCurrencyParameters? CustomParameters { get; set; }

    /// <summary>Target for coins that fly to the panel.</summary>
    public Node RewardFlyTarget => _rewardFlyTarget;

    public Node AnimatableTransform => Node;

    public void AwaitRewards() => SetPlusButtonState(false);

    public void SetPlusButtonState(bool isActive) => _addButton.Node.ActiveSelf = isActive;

    /// <summary>Draws attention to the amount.</summary>
    public void PointOut()
    {
        Engine.Current.Tweens.Kill(_value.Node, complete: true);
        _value.Node.PunchScale(new Vector2(0.4f), 0.5f, vibrato: 6);
    }

    /// <summary>Counts up from the displayed number. A lower one is shown at once.</summary>
    public void CountTo(long amount, float seconds)
    {
        Engine.Current.Tweens.Kill(_value);
        if (_shown is { } shown && shown < amount) To.Value(() => shown, Display, amount, seconds, _value);
        else Display(amount);
    }

    public override void Reload() => SetPlusButtonState(true);

    protected override void PrepareLinks()
    {
        _addButton.Clicked.Add(ShowBank);
        SystemController.User.money.ViewMoneyAmountChanged += ShowAmount;
        ShowAmount();
    }

    protected override void HandleArguments(bool showPlusButton) => SetPlusButtonState(showPlusButton);

    protected override void OnDestroy() => SystemController.User.money.ViewMoneyAmountChanged -= ShowAmount;

    void ShowAmount(MoneyData.Types type = MoneyData.Types.Hard, int old = 0, int now = 0) =>
        CountTo(SystemController.User.money.GetViewValue(MoneyData.Types.Hard), CountTime);

    void Display(long amount) => _value.Text = LocalizationManager.FormatNumber((_shown = amount).Value);

    void ShowBank()
    {
        StatisticController.SendActionsEvent("bank", "open");
        SystemController.ExternalController.Report(static follower => follower.OnBankOpen());
        // The settings of a closed window no longer apply.
        if (CustomParameters is { } old && !SystemController.ViewManager.IsShowing(old.WindowToHide)) CustomParameters = null;
        Features.Get<BankController>().Open(new BankOpenParameters(CustomParameters?.BankWindowCloseCallback, CustomParameters?.BankCloseAction),
            CustomParameters?.WindowToHide ?? Window.Empty);
    }
}
