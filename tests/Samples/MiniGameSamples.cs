/*
 * Takes the dressing mini-game to a chosen point. The helpers build on each other: Start loads the
 * configuration and activates the game, Visit adds the scene switch, and Dress goes on to make the
 * choices. Open branches off after Start to show a single window. The steps are awaited, because
 * the controllers used later depend on the active game and its scene.
 */
using core;
using engine.tasks;
using minigames.dressup;
using model.config;
using model.content;

namespace samples;

/// <summary>Hortensia before, during and after her preparation for the concert.</summary>
static class MiniGameSamples
{
    /// <summary>
    /// Several names lead to the same run, because the part they name is seen in the course of it
    /// rather than opened separately.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["DressUpPlayButton"] = static game => Start(game).Forget(),
        ["DressUpStartWindow"] = static game => Open(game, Window.DressUpStartWindow).Forget(),
        ["DressUpMiniGame"] = static game => Visit(game).Forget(),
        ["DressUpMiniGame_right"] = static game => Dress(game, isRight: true).Forget(),
        ["DressUpMiniGame_wrong"] = static game => Dress(game, isRight: false).Forget(),
        ["DressUpIntroPreview"] = static game => Visit(game).Forget(),
        ["DressUpOutroPreview"] = static game => Dress(game, isRight: true).Forget(),
        ["DressUpBubble"] = static game => Dress(game, isRight: true).Forget(),
        ["DressUpProgressSlider"] = static game => Dress(game, isRight: false).Forget(),
        ["DressUpChoosePanel"] = static game => Dress(game, isRight: true).Forget(),
        ["DressUpRetryWindow"] = static game => Open(game, Window.DressUpRetryWindow).Forget(),
    };

    static async Task Start(ISystemController game)
    {
        string document = (await game.ResourceManager.GetMiniGameFileAsync("dressup_concert"))!;
        game.GameController.MiniGamesController.StartMiniGame(MiniGamesHelper.GetModelFromConfig(document, MiniGamesType.DressUp)!);
        // The panels are refreshed below for the current state, so the mini-game has to be active
        // first; otherwise they would be laid out without it.
        await Wait.Until(() => game.GameController.MiniGamesController.HasActiveMiniGame());
        game.ViewManager.HidePanels(instant: true);
        game.ViewManager.UpdatePanelsForCurrentScene();
    }

    static async Task Open(ISystemController game, Window window)
    {
        await Start(game);
        // The retry window is shown over the mini-game's scene, whereas the start window opens
        // from wherever the game is.
        if (window == Window.DressUpRetryWindow) await game.ViewManager.SwitchSceneAsync(Scene.DressUpMiniGame);
        // Empties the queue so that no window waiting there comes up in place of the requested
        // one.
        game.ViewManager.ClearWindowsQueue();
        game.ViewManager.Show(window, forceOpen: true);
    }

    static async Task Visit(ISystemController game)
    {
        await Start(game);
        await game.ViewManager.SwitchSceneAsync(Scene.DressUpMiniGame);
    }

    /// <summary>Makes every choice as soon as possible.</summary>
    static async Task Dress(ISystemController game, bool isRight)
    {
        await Visit(game);
        // The intro and the retry window are put away first, so that neither covers the stage
        // while choices are made.
        game.ViewManager.Hide(Window.DressUpIntroPreview);
        var stage = game.ViewManager.GetSceneController<DressUpMiniGameSceneController>()!;
        await stage.HideRetryWindow();
        var steps = game.GameController.MiniGamesController.GetController<DressUpMiniGameController>()!;
        // The current step is read afresh in every pass, so a step that has not advanced is
        // answered again. The loop ends once the step number reaches the number of steps.
        while (steps.Data.CurrentStep < steps.Proto.Steps.Count)
        {
            // Index pairs a variant with its place in the full list, which the click needs. If the
            // variants are wrong, right, wrong, then isRight gives index 1 and its opposite gives
            // index 0. First throws if a step has no such variant.
            var (index, variant) = steps.GetCurrentStep().Variants.Index().First(entry => entry.Item.CorrectVariant == isRight);
            stage.ConfirmVariantClick(variant, index);
            await Wait.Seconds(3);
        }
    }
}
