using analytics;
using core;
using engine.scene;
using engine.tasks;
using model.config;
using model.content;
using rewards;
using services;

namespace shop;

/// <summary>Offers a small pack for an advert.</summary>
partial class BankWindowController
{
    /// <summary>The goods of the cell, which the store does not sell.</summary>
    const string AdPackId = "advert";

    [Bound] BankAdPresenter _bankAdPresenter;

    static BaseAdvertisingController Adverts => Features.Get<BaseAdvertisingController>();

    /// <summary>Returns null if no advert can be offered now.</summary>
    static BankAdPlacementState? FindAdPlace() =>
        Adverts.GetPlacementState<BankAdPlacementState>() is { } place && Adverts.AdPlacementAvailable(place) && place.IsAvailableByTime() ? place : null;

    void AddAdCell()
    {
        var goods = SystemController.SystemModel.BankModel.GetGoodsByPackId(AdPackId);
        if (goods?.RewardModel is not { } reward || FindAdPlace() is not { } place) return;
        StatisticController.SendActionsEvent("video", "show", "bank");
        var cell = _bankAdPresenter.Node.Clone(_fullCashTransform).Require<BankAdPresenter>();
        cell.Init(goods, _ => WatchAd(cell, place, reward).Forget());
        AddBankItem(cell);
    }

    /// <summary>Continues like a purchase. If the shop has closed during the advert, only gives the reward.</summary>
    async Task WatchAd(BankAdPresenter cell, BankAdPlacementState place, RewardModel reward)
    {
        if (!await Adverts.Watch(this, place, "bank", InputSource.BankWindowWatchAd, ShowConnection)) return;
        bool isOpen = UiActive();
        var shown = new RewardWindowParameter
        {
            RewardModel = reward, RewardSource = RewardSource.ADVERTISING, RewardsWindowVFXTypes = [], CloseCallback = isOpen ? ReleaseCallback : null,
        };
        Features.Get<RewardController>().ApplyReward(
            shown, needWindow: true, new RewardStatisticData("video", "bank"), withHideWindow: isOpen ? ThisWindow : Window.Empty);

        void ShowConnection(bool isOnline) =>
            cell.SetText(isOnline ? ScriptLocalization.StartMatch3LevelWindow_Button_Free : ScriptLocalization.Moneybox_window_button_unavailable);
    }
}
