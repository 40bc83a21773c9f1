/*
 * Opens dialogs in a running game with sample parameters, each under the name by which it is
 * looked up.
 */
using core;
using model.config;
using ui.dialogues;
using views.dialogs;

namespace gallery.samples;

static class DialogSamples
{
    /// <summary>
    /// Creating the table opens nothing. Parameters are made inside the delegates, so each opening
    /// gets new ones.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["ConfirmWindow"] = static game => game.ViewManager.Show<ConfirmWindowController, ConfirmWindowModel>(
            UiPanel.ConfirmWindow, new ConfirmWindowModel("Do you really want to leave the lake?", null, null)),
        ["AssetsLoader"] = static game =>
        {
            ((SystemController)game).ExpansionController = new SampleDownload();
            // Comes last so that the window opens with SampleDownload already in place. The cast
            // before it requires the game to be a SystemController.
            game.ViewManager.Show(Window.AssetsLoader);
        },
        ["PrintConfirmWindow"] = static game => game.ViewManager.Show<PrintConfirmWindowController, PrintConfirmWindowModel>(
            UiPanel.PrintConfirmWindow, new PrintConfirmWindowModel { AcceptWord = "delete" }),
        ["CharactersDialog"] = static game => game.ViewManager.Show<CharactersDialogController, CharacterDialogParameters>(
            Window.CharactersDialog, new CharacterDialogParameters("player_from_dialog")),
    };
}
