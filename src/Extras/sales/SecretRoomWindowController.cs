/*
 * Shows the price of a pack and, on a click to buy, opens the in-development window instead of
 * starting a payment. SecretRoomController supplies the pack and the callback. The window holds
 * its resource group from PrepareLinks until OnDestroy.
 */
using analytics;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using shop;
using views;

namespace sales;

/// <summary>A room behind a door. Players who want to buy it learn that it is still being built, and pay nothing.</summary>
public sealed class SecretRoomWindowController : BaseUIController<SecretRoomWindowParameters>
{
    const string Holder = "MainWin";

    [Bound] Button _closeButton, _buyButton;
    [Bound] Label _price;

    public override AudioClipType GetSoundOnopen() => AudioClipType.Skill_EV_open_door;

    protected override void PrepareLinks()
    {
        // SecretRoomController releases its own hold right after showing this window, so the
        // window takes one under its own name. OnDestroy must release it with the same three
        // values.
        SystemController.ResourceManager.LoadGroup(ResourceGroup.expansion_47_secret_room, ResourceSource.Events, Holder);
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            Close();
        });
    }

    protected override void HandleArguments(SecretRoomWindowParameters? argument)
    {
        if (argument == null)
        {
            Close();
            return;
        }
        _price.Text = BankItemPresenter.GetPriceText(argument.Goods);
        _buyButton.Clicked.Add(() => Buy(argument));
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("secret_room_window", action, ThisWindow.ToString());

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseGroup(ResourceGroup.expansion_47_secret_room, ResourceSource.Events, Holder);

    void Buy(SecretRoomWindowParameters offer)
    {
        // Ignores clicks while the window is hiding, which would invoke the callback and open the
        // next window again.
        if (HideInProcess) return;
        ReportAction("buy");
        // SecretRoomController passes a callback that completes the event forever, so the click
        // alone ends the offer.
        offer.OnBuyClick?.Invoke();
        // The next window gets a copy without the callback, so it cannot complete the event a
        // second time.
        SystemController.ViewManager.Show<SecretRoomWindowInDevelopmentController, SecretRoomWindowInDevelopmentParams>(
            Window.SecretRoomInDevelopment, new SecretRoomWindowInDevelopmentParams(offer with { OnBuyClick = null }, ThisWindow), withHideCurrent: true);
    }
}
