using analytics;
using battlepass;
using core;
using events;
using hud;
using level.prelose;
using match3.control;
using model.config;
using model.content;
using model.events.local;
using rewards;
using shop;
using views;

namespace sales;

/// <summary>A pack for players who have run out of moves, which includes moves to continue. Buying it ends the offer.</summary>
[Runs(LocalEventType.Quit)]
public sealed class QuitEventController(QuitEventModel proto) : BaseLocalEventController<QuitEventData, QuitEventModel>(proto)
{
    bool _needComplete;

    static ViewManager Views => SystemController.ViewManager;

    public override void Init()
    {
        base.Init();
        Data.SuccessBuy += Complete;
        Proto.bankGood = SystemModel.BankModel.GetGoodsByPackId(Proto.packId);
    }

    public override void Dispose()
    {
        base.Dispose();
        Data.SuccessBuy -= Complete;
    }

    /// <summary>Buys the pack. The level continues when the player has seen the content.</summary>
    /// <returns>False if the player did not pay.</returns>
    public async Task<bool> TryToBuy()
    {
        SendStatistic("prelose_offer", "click", Proto.bankGood?.Currency ?? "");
        if (Proto.bankGood is not { } goods || Views.Get<BaseUIController>(Window.PreloseWindow) is not { } window) return false;
        return await Features.Get<BankController>().BuyFrom(
            window, goods, () => Features.Get<BankController>().BuyConsumable(GetBankGood(goods), GoOn, PresentType.Present_1));
    }

    public void SendStatistic(string name, string action, string text = "") => StatisticController.SendActionsEvent(
        name, action, 0, (int)GetRemainingTime(), Proto.Id, Proto.bankGood?.Id ?? "", Proto.bankGood?.PackId ?? "", text);

    protected override QuitEventData NewDataCreator(QuitEventModel model) => new(model);

    /// <summary>Only shown next to a level that is about to be lost.</summary>
    protected override HudIcon? CreateHudIcon() =>
        PreloseController.IsShown && Proto.bankGood?.IsAvailable() == true && GetRemainingTime() > 0
            ? new HudIcon(Kind, "QuitEventIcon", ResourceGroup.gui, this)
            : null;

    /// <summary>Keeps the offer until the player is back in the world.</summary>
    protected override void TimesUp()
    {
        if (_needComplete) return;
        _needComplete = true;
        SendStatistic("prelose_offer", "times_up");
    }

    protected override void Update()
    {
        if (_needComplete) Complete();
    }

    void Complete() => CompleteEvent();

    static void GoOn() => Views.GetSceneController<GameFieldComponentController>()?.ContinueGameAfterMovesPurchase();

    static BankGoods GetBankGood(BankGoods goods)
    {
        var sold = goods.Copy();
        sold.RewardModel?.rewards.Add(new MovesRewardItem { type = RewardType.moves, count = BattlePassController.GetQuitLevelMoves() });
        return sold;
    }
}
