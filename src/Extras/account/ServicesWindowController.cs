/*
 * Drives linking and unlinking from one button per account type. A click goes to ServiceClick,
 * which needs a connection and then chooses by the current link state: Link signs in, hands the id
 * to AccountController and acts on the result, while Unlink runs only after the player confirms.
 * The user's ServicesData is the shared record of what is linked. Failures and unlinking are shown
 * in windows that replace this one; success may be queued until a conflict or restart is dealt
 * with.
 */
using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using model.user;
using popups;
using server;
using views;

namespace account;

/// <summary>Lists the accounts that can be linked, so that progress is not lost with this computer.</summary>
public sealed class ServicesWindowController : BaseUIController<ServicesWindowControllerParam>
{
    const string Category = "sync_window";

    [Bound] Button _closeButton;
    [Bound] Localize _text;
    [Bound] Dictionary<ServiceType, ServiceButtonPresenter> _buttons;
    ServicesWindowControllerParam? _param;

    static ServicesData Services => SystemController.User.userProfile.ServicesData;
    static StateConflictController Conflicts => SystemController.StateConflictController;
    static ViewManager Views => SystemController.ViewManager;

    protected override void HandleArguments(ServicesWindowControllerParam? argument) => _param = argument;

    protected override void PrepareLinks()
    {
        if (NetworkAccount.IsKnownElsewhere) _text.Term = "Services_SharedText";
        foreach (var (type, button) in _buttons)
        {
            button.ChangeButtonState(Services.ServiceConnected(type));
            // Each pass has its own type variable, so every handler keeps the account of its own
            // button.
            button.OnClick += () => ServiceClick(type);
        }
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            // Goes back to where the player came from; a missing parameter counts as coming from
            // the settings.
            Views.Show(_param?.FromPromo == true ? Window.FBPromo : Window.Settings, withHide: Window.Services);
        });
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);

    static void ShowError(ServiceErrorType error, ServiceType type) => Views.Show<ServicesErrorWindowController, ServicesErrorWindowParameter>(
        Window.ServicesError, new ServicesErrorWindowParameter(error, type), withHide: Window.Services);

    /// <summary>Reports success later, because the player may have to choose a state first, or the game may restart.</summary>
    static void TellSuccessLater(ServiceType type, RequestSaveStateResult result) =>
        ActionSystemController.AddAction(
            Priority.ConnectSuccess, _ => AccountController.ShowSuccess(type, result), blockByLimit: false, canInvokeWithoutDelay: true);

    void ServiceClick(ServiceType type)
    {
        if (!SystemController.ServerController.CheckInternet())
        {
            ShowNoInternet();
            return;
        }
        bool isLinked = Services.ServiceConnected(type);
        // The number tells the two uses of a button apart: a click on an unlinked Facebook account
        // sends "facebook" with 0, on a linked one with 1.
        StatisticController.SendActionsEvent(Category, $"{type}".ToLowerInvariant(), isLinked ? 1 : 0);
        // First throws if no controller has this type, so every key in _buttons needs a registered
        // one.
        var service = Features.Get<IReadOnlyList<IServiceController>>().First(service => service.Type == type);
        if (!isLinked) Link(service).Forget();
        else
            Views.Show<ConfirmSyncWindowController, ConfirmSyncWindowModel>(
                UiPanel.ConfirmSyncWindow, new ConfirmSyncWindowModel { ServiceType = type, OnOK = () => Unlink(service) });
    }

    async Task Link(IServiceController service)
    {
        LocalLock = true;
        // Null stands for cancelling as well as failing, so a player who closes the code page also
        // gets the connect error.
        if (await service.Login() is not { } id)
        {
            ShowError(ServiceErrorType.Connect, service.Type);
            return;
        }
        var result = await AccountController.Link(service, id);
        switch (result.SaveStateResult)
        {
            case SaveStateEnum.NeedRestart:
                // Waits until this window is hidden before the restart begins; the success message
                // is queued only after NeedRestart has finished.
                await Views.AsyncHide(Window.Services);
                await Conflicts.NeedRestart(result.States, force: true);
                TellSuccessLater(service.Type, result);
                break;
            case SaveStateEnum.Conflict:
                AccountController.ShowConflict(service.Type);
                TellSuccessLater(service.Type, result);
                break;
            default:
                AccountController.ShowSuccess(service.Type, result);
                break;
        }
    }

    static void Unlink(IServiceController service)
    {
        try
        {
            // Has to run before the data is removed, because it reads the id from there. It stores
            // only a Facebook id, which AccountKey.GetLastId returns at a later sign-in without a
            // code.
            AccountKey.Remember(Services.GetServiceData(service.Type));
            Services.RemoveServiceData(service.Type);
            service.Logout();
            // An invitation to sign in would annoy a player who has just signed out.
            if (service.Type == ServiceType.Facebook) ActionSystemController.RemoveAction(Priority.FBPromo);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"Signing out of {service.Type}");
            ShowError(ServiceErrorType.Disconnect, service.Type);
            return;
        }
        // Reached only if nothing above threw. The save is not awaited, so the result window
        // appears without waiting for it.
        SystemController.UserController.SaveUserData(sendServer: false).Forget();
        Views.Show<ServicesDisconnectWindowController, ServicesDisconnectWindowParameter>(
            Window.FBDisconnect, new ServicesDisconnectWindowParameter(service.Type), withHide: Window.Services);
    }
}
