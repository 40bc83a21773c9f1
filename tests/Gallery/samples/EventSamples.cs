using core;
using engine;
using game.events.local;
using model.config;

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
            Engine.Current.AfterUpdates += OpenSale;

            void OpenSale()
            {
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
    };

    static void Start(ISystemController game, string id)
    {
        var model = game.SystemModel.EventsModel.Events.Find(model => model.Id == id)!;
        (model.Conditions!.StartServerTimestamp, model.Conditions.CompletedLevel, model.DeactivateOnOutOfSync) = (-1, -1, false);
        game.GameController.LocalEventsController.UpdateEvents();
    }
}
