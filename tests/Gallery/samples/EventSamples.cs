/*
 * Opens event windows by first forcing their events to run. Sales go through Start, which rewrites
 * an event's conditions, and the ruler event goes through cheat commands in ShowRuler. Both change
 * the state of the running game, and both have to come before the window is shown.
 */
using core;
using engine;
using engine.tasks;
using engine.ui.controls;
using game.events.local;
using model.config;
using tools.cheats;
using ui.events.ruler;

namespace gallery.samples;

/// <summary>Events that run although it is not their day.</summary>
static class EventSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["Bank-sale"] = static game =>
        {
            Start(game, "bank_sale");
            game.ViewManager.Show(Window.Bank);
        },
        ["OneProduct_V1"] = static game =>
        {
            Start(game, "one_product");
            // The sale may not be ready yet, so OpenSale checks after each round of updates. It
            // unsubscribes before opening, or the window would be opened again every time.
            Engine.Current.AfterUpdates += OpenSale;

            void OpenSale()
            {
                // The pattern fails both for a missing controller and for one whose window isn't
                // ready.
                if (game.GameController.LocalEventsController.GetEventController<OneProductSaleController>() is not { WindowIsReady: true } sale) return;
                Engine.Current.AfterUpdates -= OpenSale;
                sale.OpenSaleWindow();
            }
        },
        ["SalesIconsContainer"] = static game =>
        {
            Start(game, "one_product");
            game.ViewManager.Show(UiPanel.SalesIconsContainer);
        },
        ["RulerEventWindow"] = static game => ShowRuler(game, wins: 1).Forget(),
        ["RulerEventWindow_bursting"] = static game => ShowRuler(game, wins: 1, claims: true).Forget(),
    };

    static async Task ShowRuler(ISystemController game, int wins, bool claims = false)
    {
        // The event has to run before steps can be added and its controller found, so each command
        // is awaited.
        await CheatCommands.Run("start pinata_party");
        await CheatCommands.Run("steps 11");
        game.GameController.Find<RulerEventController>()!.Data.LastRecievedStep = 4;
        // Adds to the user's own data, so a second opening counts another win.
        game.User.gameData!.MaxCompletedMatch3Level += wins;
        game.ViewManager.Show(Window.RulerEventWindow);
        if (!claims) return;
        // Gives the window three seconds on screen before the claim button is pressed by code.
        await Wait.Seconds(3);
        game.ViewManager.Get<RulerEventWindowController>(Window.RulerEventWindow)!.Node.Find("claim")!.Require<Button>().Clicked.Invoke();
    }

    /// <summary>
    /// Expects the id of an existing event that has conditions.
    /// </summary>
    static void Start(ISystemController game, string id)
    {
        var model = game.SystemModel.EventsModel.Events.Find(model => model.Id == id)!;
        (model.Conditions!.StartServerTimestamp, model.Conditions.CompletedLevel, model.DeactivateOnOutOfSync) = (-1, -1, false);
        // Called after the change, so that the controller works with the new conditions.
        game.GameController.LocalEventsController.UpdateEvents();
    }
}
