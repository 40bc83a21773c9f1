/*
 * Offers account linking and reports what the player does under "fb_connect_promo". PrepareLinks
 * wires both buttons and settles whether the reward is advertised. A tap on login leads to the
 * services window or, without a connection, to the no-internet window, and either call names this
 * window as the one to hide.
 */
using analytics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;
using views.dialogs;
using views.kit.flares;

namespace ui.account;

/// <summary>Invites the player to link an account.</summary>
public sealed class FacebookPromoWindowController : BaseUIController
{
    [Bound] Button _closeButton, _loginButton;
    [Bound] UIFlare _buttonFlare;
    [Bound] ServiceRewardPresenter _serviceReward;

    public override Task Show()
    {
        Report("show");
        return base.Show();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _loginButton.Clicked.Add(Login);
        // Decided once, while the links are prepared: a profile that is already authed sees no
        // reward offered.
        if (SystemController.User.userProfile.authed) _serviceReward.Hide();
        else _serviceReward.Show();
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // Goes in as a call, so that the flare's own sequence is made 0.7 into the show and not
        // while this one is being put together.
        sequence.InsertCall(0.7, () => FlareUtility.GetFlareSequence(_buttonFlare, moveTime: 0.65f));
    }

    static void Report(string action) => StatisticController.SendActionsEvent("fb_connect_promo", action);

    void Login()
    {
        Report("sync");
        var views = SystemController.ViewManager;
        if (SystemController.ServerController.CheckInternet())
            views.Show<ServicesWindowController, ServicesWindowControllerParam>(Window.Services, new ServicesWindowControllerParam(FromPromo: true), withHide: Window.FBPromo);
        else
            views.Show<NoInternetWindowController, NoInternetWindowParameter>(
                Window.NoInternet, new NoInternetWindowParameter { Window = Window.FBPromo, CallbackReceiver = ClosedCallbackReceiver }, withHide: Window.FBPromo);
    }
}
