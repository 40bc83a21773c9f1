/*
 * Opens the bank with its full list, the message about too little money and the question of the
 * test store.
 */
using core;
using engine;
using engine.tasks;
using engine.ui.controls;
using model.config;
using services.store;
using shop;
using spares.windows;

namespace samples;

/// <summary>The bank after a purchase, and the questions of the test store.</summary>
static class BankSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["Bank-full"] = static game => ShowAll(game).Forget(),
        ["NotEnough"] = static game => game.ViewManager.Show<NotEnoughMoneyWindowController, (string, string)>(
            Window.NotEnough, ("Too dear", "You have too few coins for this. The next level brings some!")),
        ["TestPayment"] = static _ => TestPaymentController.Ask(new StoreProduct("", 4_990_000, "USD")).Forget(),
    };

    static async Task ShowAll(ISystemController game)
    {
        game.ViewManager.Show(Window.Bank);
        // The button is looked up among active nodes, so the window needs time to open first. If
        // the button is not there after a second, the next line throws.
        await Wait.Seconds(1);
        Engine.Current.Root.FindActive("showMoreButton")!.Require<Button>().Clicked.Invoke();
    }
}
