/*
 * Places a cell for the premium track in the bank while the track can be offered to the player. A
 * click on the cell does not buy directly: it opens the season's purchase window, whose closing
 * leads back through the stored callback.
 */
using analytics;
using engine.scene;
using model.config;
using shop;

namespace battlepass;

/// <summary>Adds the premium track to the bank. Its cell opens the window that sells it.</summary>
partial class BattlePassController : IBankOffer
{
    string IBankOffer.Entry => "BattlePass";

    BankOrderType IBankOffer.Condition => BankOrderType.battlePassIsActive;

    bool IBankOffer.IsActive => CanShowIntegratedPanel();

    /// <summary>The content of the season is loaded while it is active.</summary>
    Task IBankOffer.Load() => Task.CompletedTask;

    BankItemPresenter IBankOffer.CreateCell(Node parent, Action<BankGoods> buyProduct, BankOpenParameters? parameters)
    {
        SendStatistic("battle_pass_widget", "show", str1: Views.Get<BankWindowController>(Window.Bank) is { IsFullBank: true } ? "full_bank" : "small_bank");
        // Needs a loaded season, which IsActive ensures through CanShowIntegratedPanel. A missing
        // prefab throws here, naming the view.
        var cell = SystemController.ResourceManager.GetPrefabByName<BankItemPresenter>(Model!.bankIntegratedPanelName, Model.packsId[0])
            ?? throw new InvalidDataException($"There is no view {Model.bankIntegratedPanelName}");
        return cell.Clone(parent, Model.bankGood!, _ => ShowOffer());

        void ShowOffer()
        {
            StatisticController.SendActionsEvent("bank", "pass");
            SendStatistic("battle_pass_purchase", "buy");
            // Without a callback from the opener, leaving the purchase window shows the bank
            // again.
            ShowBpBuyFromIntegratedPanel(parameters?.Callback ?? (static () => Views.Show(Window.Bank)), needAppendQuitLevelRewards: false, Window.Bank);
        }
    }
}
