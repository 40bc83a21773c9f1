/*
 * Opens event windows and panels in chosen states. For most windows, Show builds an action that
 * runs testers' commands through Prepare and then shows the window. Panels that are not windows
 * are instantiated on the canvas and driven by their own methods, and the secret rooms get their
 * parameters from RoomOf. Nothing resets the state between samples, so what a command changes
 * stays for the rest of the session.
 */
using System.Numerics;
using cheats;
using core;
using engine.tasks;
using events.challengelevels;
using match3.model;
using model.config;
using model.content;
using sales;
using spares.events;
using spares.windows;

namespace samples;

/// <summary>Events timed by the game, in states that testers' commands can create.</summary>
static class LocalEventSamples
{
    /// <summary>
    /// Show and ShowRoom are called while this dictionary is built, but they just return actions;
    /// no command runs until an opener is invoked. Entries with the same window differ in their
    /// commands, as with climb 4 and climb 13.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["TreasureHuntMainWindow"] = Show(Window.TreasureHuntMainWindow, "start banana_hunt", "hunt 300"),
        ["TreasureHuntMainWindow_kites"] = Show(Window.TreasureHuntMainWindow, "start kite_flight", "hunt 1"),
        ["TreasureHuntWindow"] = Show(Window.TreasureHuntWindow, "start banana_hunt", "hunt 30"),
        ["ChallengeLevelsWindow"] = Show(Window.ChallengeLevelsWindow, "start village_games", "challenge 3"),
        ["ChallengeLevelsHelpWindow"] = Show(Window.ChallengeLevelsHelpWindow),
        ["ChallengeLevelsMatch3GoalsPanel"] = static game => AddGoals(game).Forget(),
        ["SkillEventWindow"] = Show(Window.SkillEventWindow, "start old_tower", "climb 4"),
        ["SkillEventWindow_top"] = Show(Window.SkillEventWindow, "start old_tower", "climb 13"),
        ["SkillEventSplashScreen"] = Show(Window.SkillEventSplashScreen, "start old_tower"),
        ["SkillEventHelpWindow"] = Show(Window.SkillEventHelpWindow),
        ["DoubleWheelPresentationWindow"] = Show(Window.DoubleWheelPresentationWindow, "charge 3"),
        ["DoubleWheelPresentationWindow_charged"] = Show(Window.DoubleWheelPresentationWindow, "charge 5"),
        ["DoubleWheelHelpWindow"] = Show(Window.DoubleWheelHelpWindow),
        ["FunnyDucksWindow"] = Show(Window.FunnyDucksWindow, "start duck_pond"),
        ["FunnyDucksWindow_row"] = Show(Window.FunnyDucksWindow, "start duck_pond", "ducks 4"),
        ["FunnyDucksHelpWindow"] = Show(Window.FunnyDucksHelpWindow),
        ["TreasureEraMainWindow"] = Show(Window.TreasureEraMainWindow, "start buried_village", "pickaxes 9"),
        ["TreasureEraPreviewWindow"] = Show(Window.TreasureEraPreviewWindow, "start buried_village"),
        ["TreasureEraHelpWindow"] = Show(Window.TreasureEraHelpWindow),
        ["StartBoostersEventHelp"] = Show(Window.StartBoostersEventHelp),
        ["RulerMTPanel"] = static game =>
        {
            var panel = game.ResourceManager.InstantiatePrefabByName<RulerMTPanelPresenter>(
                "RulerMTPanel", ResourceGroup.gui, game.ViewManager.Canvas)!;
            // Both texts are requested one after the other without a wait, so the panel is seen
            // with the two of them started.
            panel.ShowRewardText();
            panel.ShowFinalText();
        },
        ["RulerPresent"] = static game =>
        {
            var present = game.ResourceManager.InstantiatePrefabByName<RulerPresentAnimator>(
                "RulerPresent", ResourceGroup.gui, game.ViewManager.Canvas)!;
            present.PlayAnimation();
        },
        ["PictureScreen"] = static game =>
        {
            var screen = game.ResourceManager.InstantiatePrefabByName<PictureScreenController>("PictureScreen", ResourceGroup.gui, game.ViewManager.Canvas)!;
            // The picture is looked up in the pack of another event and handed to the screen,
            // which therefore needs no running event of its own.
            screen.Show(game.ResourceManager.GetSpriteByName("clan_cascade_start_scene", ResourceGroup.clan_cascade_pack)!, duration: 1);
        },
        ["DailyQuestsRewardBubble"] = static game =>
        {
            var bubble = game.ResourceManager.InstantiatePrefabByName<DailyQuestsRewardBubblePresenter>(
                "DailyQuestsRewardBubble", ResourceGroup.gui, game.ViewManager.Canvas)!;
            var rewards = new RewardModel { rewards = [MoneyRewardItem.OfCoins(50), new StarsRewardItem { type = RewardType.stars, stars = 2 }] };
            // The rewards and the hint are set before Show, so the bubble appears with its
            // contents complete.
            bubble.Init(rewards, autoHide: true);
            bubble.SetHint(ScriptLocalization.General_Button_Claim_All);
            bubble.Show();
        },
        ["TreasureHuntMTPanel"] = static game =>
        {
            var panel = game.ResourceManager.InstantiatePrefabByName<TreasureHuntMTPanelPresenter>(
                "TreasureHuntMTPanel", ResourceGroup.gui, game.ViewManager.Canvas)!;
            panel.Init(LevelData.AdditionalGoalType.Banana, 5);
            // Makes the goal images opaque and full size directly, whatever Init left them at,
            // since no bananas are collected here to bring them in.
            foreach (var banana in panel.GoalImages) (banana.Alpha, banana.Node.Scale) = (1, Vector2.One);
            panel.ShowRewardText();
            panel.ShowGlow();
            panel.ShowBigImage();
        },
        ["ElementPurchase"] = static game =>
        {
            // The first start booster supplies the title and description, while the icon and the
            // count of 3 are chosen here. The texts and the picture therefore need not belong
            // together.
            var booster = game.SystemModel.Boosters.StartBoosters[0];
            var element = new PurchaseElement(booster, game.ResourceManager.GetSpriteByName("special-line", ResourceGroup.gamefield), count: 3);
            game.ResourceManager.InstantiatePrefabByName<CommonElementPurchaseWindowController>("ElementPurchase", ResourceGroup.gui, game.ViewManager.Canvas)!
                .Show(new ElementPurchaseParameter(element, booster.titleKey, booster.descriptionKey)).Forget();
        },
        ["SecretRoomGarden"] = ShowRoom(Window.SecretRoomGarden),
        ["SecretRoomDressUp"] = ShowRoom(Window.SecretRoomDressUp),
        ["SecretRoomInDevelopment"] = static game => game.ViewManager.Show<SecretRoomWindowInDevelopmentController, SecretRoomWindowInDevelopmentParams>(
            Window.SecretRoomInDevelopment, new SecretRoomWindowInDevelopmentParams(RoomOf(game), Window.SecretRoomGarden)),
    };

    static async Task AddGoals(ISystemController game)
    {
        // The event is started first because the second command sets progress within it. The panel
        // is created after both, so that it finds the event in its final state.
        await CheatCommands.Run("start village_games");
        await CheatCommands.Run("challenge 3");
        game.ResourceManager.InstantiatePrefabByName<ChallengeLevelsMatch3GoalsPanel>(
            "ChallengeLevelsMatch3GoalsPanel", ResourceGroup.expansion_44_challenge_levels, game.ViewManager.Canvas);
    }

    /// <summary>
    /// Captures just the window. The parameters are looked up when the opener runs, because the
    /// game they come from is not known while the dictionary is built.
    /// </summary>
    static Action<ISystemController> ShowRoom(Window room) =>
        game => game.ViewManager.Show<SecretRoomWindowController, SecretRoomWindowParameters>(room, RoomOf(game));

    /// <summary>
    /// Both rooms and the window for a room in development use the goods of the same pack. The pack
    /// must exist in the bank model, as the result is taken to be non-null.
    /// </summary>
    static SecretRoomWindowParameters RoomOf(ISystemController game) => new(null, game.SystemModel.BankModel.GetGoodsByPackId("garden")!);

    /// <summary>
    /// Binds a window and its commands into an opener. With no commands, as for the help windows,
    /// the array is empty and the window is shown at once.
    /// </summary>
    static Action<ISystemController> Show(Window window, params string[] commands) => game => Prepare(game, window, commands).Forget();

    static async Task Prepare(ISystemController game, Window window, string[] commands)
    {
        // Commands run strictly in the given order, each awaited before the next: "start
        // banana_hunt" has to finish before "hunt 300" can act on that event. An exception in one
        // of them skips the rest and the window too.
        foreach (string command in commands) await CheatCommands.Run(command);
        game.ViewManager.Show(window);
    }
}
