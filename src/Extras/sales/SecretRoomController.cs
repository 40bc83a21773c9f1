using analytics;
using battlepass;
using core;
using engine.tasks;
using events;
using model.config;
using model.events.local;
using popups;

namespace sales;

/// <summary>Makes a single offer to players who buy more than coins: the season's premium track, or a room that does not exist yet.</summary>
[Runs(LocalEventType.SecretRoom)]
public sealed class SecretRoomController(SecretRoomModel proto) : SaleAfterPurchaseControllerBase(proto)
{
    public override string StatisticsSendName => "secret_room_window";

    protected override string IconStatisticName => "secret_room_icon";
    protected override Priority WindowPriority => Priority.SecretRoomShow;

    SecretRoomModel Model => (SecretRoomModel)Proto;

    /// <summary>Includes cancelled purchases of players who have paid before.</summary>
    protected override bool TakeUp(string id) => !Model.preassignedIds.Contains(id) && SystemController.User.statisticData.transactions >= 1;

    protected override void ShowOffer() => Open().Forget();

    async Task Open()
    {
        // Make only one offer per purchase.
        ActionSystemController.RemoveAction(Priority.UpSaleShow);
        var season = Features.Get<BattlePassController>();
        if (Model.TryToBuyBattlePass && season.IsActive() && !season.CheckTimesUp() && !season.HasBoughtPass())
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
        // From here on, the windows keep their own resources.
        SystemController.ResourceManager.ReleaseGroup(ResourceGroup.expansion_47_secret_room, CurrentSource, Proto.Id);
    }
}
