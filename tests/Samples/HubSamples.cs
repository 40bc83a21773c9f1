/*
 * Starts hub events and brings them to a chosen stage before showing the hub window or an event's
 * scene. Start adds keys and forces the kitchen event to begin; Show opens the hub on it, while
 * Visit plays through stages and buildings and then enters the scene. Listen does the same for the
 * story event, but has to wait for its stage.
 */
using core;
using engine.tasks;
using events;
using events.hub;
using model.config;

namespace samples;

/// <summary>The hub for new and for returning players.</summary>
static class HubSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["EventHubWindow"] = static game => Show(game, keys: 3),
        ["EventHubWindow_locked"] = static game => Show(game, keys: 1, isNextStage: true),
        ["EventHubWindow_active"] = static game =>
        {
            Start(game, keys: 5);
            // Looked up directly after Start, which does not await the forced start. The
            // controller therefore has to be registered before that start first suspends.
            var kitchen = game.GameController.Find<FoodEventController>()!;
            kitchen.GetHubData().UnlockAction();
            kitchen.Data.itemCount = 100;
            // The copy keeps the loop independent of the list of active quests while quests are
            // being completed. The items are stocked before, so that the quests can be paid for.
            foreach (var quest in kitchen.GetActiveQuests().ToArray()) kitchen.TryCompleteQuest(quest);
            game.ViewManager.Show(Window.EventHubWindow);
        },
        ["WorldEventFood"] = static game => Visit(game, built: 0).Forget(),
        ["WorldEventFood_built"] = static game => Visit(game, built: 5).Forget(),
        ["WorldEventFood_beach"] = static game => Visit(game, built: 5, stage: 1).Forget(),
        ["WorldEventFood_pass"] = static game => Visit(game, built: 5, stage: 2).Forget(),
        ["Narrative"] = static game => Listen(game).Forget(),
        ["EventPreview"] = static game =>
        {
            Start(game, keys: 3);
            game.ViewManager.Show<EventPreviewWindowController, EventPreviewWindowParams>(Window.EventPreview, new EventPreviewWindowParams(
                null, null, "EventHub_Announce_Title", "EventHub_Announce_Text", "EventHub_Announce_Button",
                game.ResourceManager.GetSpriteByName("hub_kitchen", ResourceGroup.expansion_20_eventhub)));
        },
        ["EventTimesUp"] = static game => game.ViewManager.Show<EventTimesUpWindowController, EventTimesUpWindowParams>(
            Window.EventTimesUp, new EventTimesUpWindowParams(Window.EventTimesUp, LocalizationManager.GetTranslation("RulerEvent_Title"))),
        ["NotEnoughKeysWindow"] = static game => game.ViewManager.Show(Window.NotEnoughKeysWindow),
    };

    /// <param name="built">Number of existing buildings.</param>
    static async Task Visit(ISystemController game, int built, int stage = 0)
    {
        Start(game, keys: 0);
        var kitchen = game.GameController.Find<FoodEventController>()!;
        // Each pass begins the current stage and skips to its end. Stage is read anew each time,
        // so a stage of 2 passes two stages and leaves the third for the lines below.
        for (int i = 0; i < stage; i++)
        {
            kitchen.Data.Process(kitchen.Stage!.Id);
            kitchen.SkipToEnd();
            // The short pause lets the event move on before its next stage is read.
            await Wait.Seconds(0.1);
        }
        kitchen.Data.Process(kitchen.Stage!.Id);
        kitchen.Data.itemCount = 100;
        // Takes the first active quest anew in each pass, since completing one changes which are
        // active. The loop ends early when none is left, so built is an upper limit.
        for (int i = 0; i < built && kitchen.GetActiveQuests().FirstOrDefault() is { } quest; i++) kitchen.TryCompleteQuest(quest);
        // Replaces what remains of the building stock, so the scene shows the same amount however
        // many buildings were made.
        kitchen.Data.itemCount = 12;
        await game.ViewManager.SwitchSceneAsync(Scene.WorldEventFood);
    }

    /// <summary>Shows a story that has begun.</summary>
    static async Task Listen(ISystemController game)
    {
        game.GameController.HubEventsController.ForceStart("hub_letter").Forget();
        // The controller can exist before it has a stage, and the stage's id is needed below, so
        // both are awaited.
        await Wait.Until(() => game.GameController.Find<NarrativeEventController>() is { Stage: not null });
        var story = game.GameController.Find<NarrativeEventController>()!;
        story.Data.Process(story.Stage!.Id);
        await game.ViewManager.SwitchSceneAsync(Scene.Narrative);
    }

    static void Show(ISystemController game, int keys, bool isNextStage = false)
    {
        Start(game, keys);
        // Resets the event's data after the start and before the window opens, which gives the hub
        // its locked state.
        if (isNextStage) game.GameController.Find<FoodEventController>()!.Data.Reset();
        game.ViewManager.Show(Window.EventHubWindow);
    }

    static void Start(ISystemController game, int keys)
    {
        // Keys are added to those the user already has, and before the event starts.
        game.User.HubEvents.keysData.Add(keys, 0f);
        game.GameController.HubEventsController.ForceStart("hub_kitchen").Forget();
    }
}
