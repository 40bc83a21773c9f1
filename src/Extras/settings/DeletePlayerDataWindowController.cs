/*
 * Asks for confirmation and then deletes the player's data. The yes button runs DeleteData, which
 * checks the connection and hands over to DeleteOnline. That one passes DeleteFromServers to
 * DeleteState as the step that must succeed, and either quits the game or reports the missing
 * connection. The other two buttons lead back to the player data window through GoBack.
 */
using account;
using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.config;
using server;
using views;
using views.kit.flares;

namespace settings;

/// <summary>Deletes all data about the player, here and on the servers, and closes the game.</summary>
public sealed class DeletePlayerDataWindowController : BaseUIController
{
    [Bound] Button _yesButton, _noButton, _closeButton;
    [Bound] UIFlare _noButtonFlare;
    [Bound] Localize _text;
    bool _waitForResponse;

    protected override void PrepareLinks()
    {
        // Both conditions must hold for the text about shared data; otherwise the term set in the
        // scene stays.
        if (NetworkAccount.IsKnownElsewhere && SystemController.User.userProfile.ServicesData.ServiceWasConnected(ServiceType.Facebook))
            _text.Term = "DeleteData_SharedText";
        _noButton.Clicked.Add(() => GoBack("cancel"));
        _closeButton.Clicked.Add(() => GoBack("close"));
        _yesButton.Clicked.Add(() => DeleteData().Forget());
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("delete_data", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.InsertCall(1, () => FlareUtility.GetFlareSequence(_noButtonFlare));
    }

    void GoBack(string action)
    {
        ReportAction(action);
        SystemController.ViewManager.Show(Window.PlayerData, withHide: Window.DeletePlayerData);
    }

    async Task DeleteData()
    {
        // Ignores further clicks while a request is running. The finally block below releases the
        // flag on each way out, including the early return and an exception.
        if (_waitForResponse) return;
        _waitForResponse = true;
        try
        {
            bool isOnline = await SystemController.ServerController.CheckInternetAsync();
            // The player may have changed their mind in the meantime.
            if (!UiActive()) return;
            if (isOnline) await DeleteOnline();
            else ShowNoInternet();
        }
        finally
        {
            _waitForResponse = false;
        }
    }

    async Task DeleteOnline()
    {
        ReportAction("accept");
        // Kept in a variable so that EndLoad gets the same scene as StartLoading, whatever is
        // current after the awaits.
        var scene = SystemController.ViewManager.CurrentScene;
        await SystemController.LoaderController.StartLoading(scene);
        if (await SystemController.UserController.DeleteState(DeleteFromServers))
        {
            // Forgotten only after the deletion has succeeded, so a failed attempt leaves the
            // player with the key to the account.
            AccountKey.Forget();
            await Wait.Seconds(0.3);
            await Engine.Current.Application.Quit();
            return;
        }
        // Only reached when the deletion failed: this window goes first, then the loading ends,
        // and the message appears on the scene.
        SystemController.ViewManager.Hide(Window.DeletePlayerData);
        await SystemController.LoaderController.EndLoad(scene);
        SystemController.ViewManager.Show(Window.NoInternet);
    }

    /// <summary>Returns true once the servers have confirmed it. Without servers, no one else has data about the player.</summary>
    static async Task<bool> DeleteFromServers() => ServerAddresses.Current == null || await StatisticController.SendDeleteUserEventAsync();
}
