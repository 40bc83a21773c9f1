/*
 * Shows the invitation with its elements popping in one after another, and leads to the list of
 * accounts. PrepareLinks decides what is offered: the device element depends on whether accounts
 * are known on other computers, and the reward on whether linking pays. The linking itself happens
 * in the services window, which Login opens in place of this one.
 */
using System.Numerics;
using analytics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;
using views.kit.flares;
using views.kit.recipes;

namespace account;

/// <summary>Invites the player to link an account.</summary>
public sealed class FacebookPromoWindowController : BaseUIController
{
    [Bound] Button _closeButton, _loginButton;
    [Bound] UIFlare _buttonFlare;
    [Bound] Node _bubbleContainer, _reward, _device, _save, _loginButtonText;
    [Bound] ServiceRewardPresenter _serviceReward;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            Close();
        });
        _loginButton.Clicked.Add(Login);
        _device.ActiveSelf = NetworkAccount.IsKnownElsewhere;
        if (!AccountController.PaysLink) _serviceReward.Hide();
        else _serviceReward.Show();
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("fb_connect_promo", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        foreach (var (element, start, peak) in new (Node, float, float)[]
        {
            (_bubbleContainer, 0.15f, 1.2f), (_reward, 0.25f, 1.2f), (_device, 0.35f, 1.075f), (_save, 0.4f, 1.075f),
            (_loginButton.Node, 0.5f, 1.2f), (_loginButtonText, 0.55f, 1.1f), (_serviceReward.Node, 0.6f, 1.15f),
        })
        {
            // Shrinks the element to nothing at once, because its bounce starts only later:
            // _loginButtonText, for example, waits until 0.55 and then gets a peak of 1.1.
            element.Scale = Vector2.Zero;
            sequence.Insert(start, ReadyToUseAnimations.DoBounceInSequence(element, new Vector2(peak)));
        }
        sequence.InsertCall(0.7, () => FlareUtility.GetFlareSequence(_buttonFlare, moveTime: 0.65f));
    }

    void Login()
    {
        ReportAction("sync");
        var views = SystemController.ViewManager;
        // FromPromo makes the services window return here when the player closes it. Without a
        // connection that window is not opened.
        if (SystemController.ServerController.CheckInternet())
            views.Show<ServicesWindowController, ServicesWindowControllerParam>(
                Window.Services, new ServicesWindowControllerParam(FromPromo: true), withHide: Window.FBPromo);
        else ShowNoInternet();
    }
}
