/*
 * Opens confirmation, dialog and questionnaire windows with fixed parameters, so that each appears
 * without the game situation that would normally lead to it. Most entries pass a parameter object
 * straight to the view manager. The questionnaire entries go through Ask, which looks up the
 * question in the loaded pools first.
 */
using System.Numerics;
using core;
using engine.tasks;
using model.config;
using profile.questionary;
using scenario;
using spares.windows;
using tutorial;
using views;
using views.dialogs;

namespace samples;

static class DialogSamples
{
    /// <summary>
    /// Each delegate receives the game when it is called, so nothing is created or looked up while
    /// the dictionary is built.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["ConfirmWindow"] = static game => game.ViewManager.Show<ConfirmWindowController, ConfirmWindowModel>(
            UiPanel.ConfirmWindow, new ConfirmWindowModel("Do you really want to leave the lake?", null, null)),
        ["AssetsLoader"] = static game =>
        {
            ((SystemController)game).ExpansionController = new SampleDownload();
            // The download controller is replaced just above, before the window opens, so the
            // window finds the sample download. The replacement stays in the game after this
            // opener has run.
            game.ViewManager.Show(Window.AssetsLoader);
        },
        ["PrintConfirmWindow"] = static game => game.ViewManager.Show<PrintConfirmWindowController, PrintConfirmWindowModel>(
            UiPanel.PrintConfirmWindow, new PrintConfirmWindowModel { AcceptWord = "delete" }),
        ["CharactersDialog"] = static game => game.ViewManager.Show<CharactersDialogController, CharacterDialogParameters>(
            Window.CharactersDialog, new CharacterDialogParameters("player_from_dialog")),
        ["NarrativeCharactersDialog"] = static game => game.ViewManager.Show<CharactersDialogController, CharacterDialogParameters>(
            Window.NarrativeCharactersDialog, new CharacterDialogParameters("letter_attic_seal")),
        ["RingedSpeaker"] = static game => SampleGame.Create("RingedSpeaker", game.ViewManager.Canvas).Require<BubblePresenter>().ShowBubble(
            new Vector2(0, 330), "I never lean out of my ring. Hardly ever.", "Vozeza", "LeaningOwl",
            centerText: false, useAnchors: true, toLeft: false).Forget(),
        ["PlayerFormPreviewWindow"] = static game => Ask<PlayerFormPreviewWindowController>(game, Window.PlayerFormPreviewWindow, "favourite"),
        ["PlayerFormQuestionWindow"] = static game => Ask<PlayerFormQuestionWindowController>(game, Window.PlayerFormQuestionWindow, "wish"),
        ["PlayerFormQuestionWindow-short"] = static game => Ask<PlayerFormQuestionWindowController>(game, Window.PlayerFormQuestionWindow, "difficulty"),
    };

    /// <summary>
    /// The constraint ties the window to PlayerFormWindowParams, so one helper can serve both the
    /// preview and the question window.
    /// </summary>
    static void Ask<TWindow>(ISystemController game, Window window, string question) where TWindow : BaseUIController<PlayerFormWindowParams>
    {
        // The pools must already be loaded. The null-forgiving operator only silences the compiler
        // and does not wait for them.
        var pools = game.SystemModel.QuestionaryModel.BasePool!;
        // The question is chosen by its exact Id, and there is no check for an Id that no pool
        // entry has. The window gets the pools as well as the single entry.
        game.ViewManager.Show<TWindow, PlayerFormWindowParams>(window, new PlayerFormWindowParams(pools, pools.Pools.Find(one => one.Id == question)!));
    }
}
