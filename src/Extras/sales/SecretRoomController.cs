using analytics;
using battlepass;
using core;
using engine.tasks;
using events;
using model.config;
using model.events.local;
using popups;

namespace sales;

/// <summary>Opens a door, once, for who pays for more than coins: to the season's other row, or to a room that may be built one day.</summary>
[Runs(LocalEventType.SecretRoom)]
public sealed class SecretRoomController(SecretRoomModel proto) : SaleAfterPurchaseControllerBase(proto)
{
    public override string StatisticsSendName => "secret_room_window";

    protected override string IconStatisticName => "secret_room_icon";
    protected override Priority WindowPriority => Priority.SecretRoomShow;

    SecretRoomModel Model => (SecretRoomModel)Proto;

    /// <summary>Also a purchase that came to nothing, if the player has paid before.</summary>
    protected override bool TakeUp(string id) => !Model.preassignedIds.Contains(id) && SystemController.User.statisticData.transactions >= 1;

    protected override void ShowOffer() => Open().Forget();

    async Task Open()
    {
        // One answer to a purchase is enough.
        ActionSystemController.RemoveAction(Priority.UpSaleShow);
        var season = Features.Get<BattlePassController>();
        if (Model.TryToBuyBattlePass && season.IsActive() && !season.HasBoughtPass())
        {
            StatisticController.SendActionsEvent("secret_room", "open", "battle_pass");
            season.ShowBuyWindow(() => Complete(), onlyOneGoods: true, dontShowProgressWindow: true);
            return;
        }
        if (SystemModel.BankModel.GetGoodsById(Model.PackId) is not { } goods) return;
        var room = Model.TryToBuyBattlePass ? Model.AdditionalWindows[Chance.Play.Next(Model.AdditionalWindows.Count)] : Proto.MainWindow;
        await SystemController.ResourceManager.LoadGroup(ResourceGroup.expansion_47_secret_room, CurrentSource, Proto.Id).LoadingTask;
        StatisticController.SendActionsEvent("secret_room", "open", room.ToString());
        SystemController.ViewManager.Show<SecretRoomWindowController, SecretRoomWindowParameters>(
            room, new SecretRoomWindowParameters(() => Complete(forever: true), goods));
        // From here on the windows hold what they show.
        SystemController.ResourceManager.ReleaseGroup(ResourceGroup.expansion_47_secret_room, CurrentSource, Proto.Id);
    }
}
