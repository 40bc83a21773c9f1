/*
 * Plays small tutorials in a real game and checks what starts them, what ends their steps and what
 * they leave behind. A test composes the JSON from the fragments below, starts a TaughtGame with
 * it, usually opens Settings to meet the start condition, and then taps, hides windows or raises
 * events while stepping the game. The outcome is read from CurrentTutorial, from the user's
 * completedTutorials and from AssertFree. A tutorial that was played to its end is listed as
 * completed, while one that was broken off or failed usually is not, and many tests turn on that
 * difference.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.ui;
using engine.ui.controls;
using match3.model;
using model.config;
using model.events;
using popups;
using scenario;
using tests.views;
using tutorial;
using views;

namespace tests.tutorial;

public sealed class TutorialTests
{
    /// <summary>
    /// The fragments are members of a JSON object without its braces. Tests insert them into $$
    /// strings, where double braces mark an insertion and single ones belong to the JSON. The
    /// spaces at the ends keep the JSON quotes apart from the delimiters of the raw string.
    /// </summary>
    const string BySettings = """ "startConditions": [{ "type": "ui", "id": "settings" }] """;
    /// <summary>
    /// This highlight darkens the screen and leaves checkTargetAlive unset, so a tutorial with it
    /// fails when the button vanishes. Two tests derive variants with Replace and rely on "hand"
    /// and "button" with their quotes each occurring once.
    /// </summary>
    const string Button = """
        "highlights": [{
          "type": "gui", "target": "Settings", "element": "button", "shape": "soft", "expand": 20, "hand": {},
          "personage": "Owl_joy", "bubbleLocaleId": "Press it!"
        }]
        """;
    /// <summary>
    /// Here the screen stays bright and the target is not watched, so the end of a tutorial with it
    /// has to come from something other than the missing button.
    /// </summary>
    const string BrightButton = """
        "highlights": [{ "type": "gui", "target": "Settings", "element": "button", "hand": {}, "disableBlackScreen": true, "checkTargetAlive": false }]
        """;
    /// <summary>
    /// The timeout of 100 seconds outlasts the waits of the tests, so once this tutorial has begun
    /// it is still current when they look.
    /// </summary>
    const string RaceIcon = """
        {
          "id": "first", "startConditions": [{ "type": "eventIcon", "id": "RaceIcon" }],
          "steps": [{ "completeCondition": { "type": "timeOut", "target": "100" } }]
        }
        """;

    /// <summary>
    /// In expressions of this class the name System means this property and not the namespace, so a
    /// call such as System.Math.Abs would not compile here.
    /// </summary>
    static ISystemController System => RunningGame.System;
    static ViewManager Views => System.ViewManager;

    [Fact]
    public void A_tutorial_highlights_one_button_after_another_and_is_shown_only_once()
    {
        using var game = new TaughtGame($$"""
            { "id": "buttons", {{BySettings}}, "steps": [
              { "completeCondition": { "type": "customEvent", "target": "pressed" }, {{Button}} },
              {
                "completeCondition": { "type": "soft" }, "showTapToContinue": true,
                "highlights": [{ "type": "gui", "target": "Settings", "element": "other", "interactable": false }]
              }
            ] }
            """);
        game.Open(Window.Settings);
        var taps = new List<string>();
        // Both buttons record their taps and raise the same event, so a tap that got through to
        // the wrong button would show in the list and also end the first step.
        foreach (string name in new[] { "button", "other" }) game.Find(Window.Settings, name).Require<Button>().Clicked.Add(() =>
        {
            taps.Add(name);
            // The condition names "pressed". The case of the first letter makes no difference to
            // custom events.
            BaseUIController.TriggerCustomEvent("Pressed");
        });
        game.Wait(1.5f);
        Assert.True(game.View!.IsDark);
        // The first step lets only the highlighted button be touched, so this tap must not reach
        // its handler.
        game.Game.Tap(game.Find(Window.Settings, "other").Position);
        Assert.Empty(taps);
        game.Game.Tap(game.Find(Window.Settings, "button").Position);
        Assert.Equal(["button"], taps);

        // The screen stays dark for the second step, and taps only count when there is something to read.
        Assert.True(game.View.IsDark);
        // This tap comes right after the step has changed and must not complete it. The same tap
        // 1.5 seconds later does.
        game.Game.Tap(game.Find(Window.Settings, "other").Position);
        game.Wait(1.5f);
        Assert.Empty(System.User.completedTutorials);
        game.Game.Tap(game.Find(Window.Settings, "other").Position);
        // The second element is highlighted with interactable set to false: the tap ends the soft
        // step, but the button's own handler does not run.
        Assert.Equal(["button"], taps);
        Assert.Equal(["buttons"], System.User.completedTutorials);
        game.AssertFree();

        // Opening the window again meets the start condition a second time, and only the entry in
        // completedTutorials keeps the tutorial from returning.
        Views.Hide(Window.Settings);
        game.Wait(1);
        game.Open(Window.Settings);
        game.AssertFree();
    }

    /// <summary>A condition, an action that does not meet it, and one that does.</summary>
    public static TheoryData<string, Action, Action> Beginnings => new()
    {
        { """ "type": "ui", "id": "bank" """, static () => Views.Show(Window.Settings), static () => Views.Show(Window.Bank, withHideCurrent: true) },
        { """ "type": "ui", "id": "Bank", "onClose": true """, static () => Views.Show(Window.Bank), static () => Views.Hide(Window.Bank) },
        {
            """ "type": "uiPanel", "id": "SettingsButton" """, static () => Views.Show(Window.Bank),
            static () => { Views.Hide(Window.Bank); Views.WindowFullHidden += static _ => Views.Show(UiPanel.SettingsButton); }
        },
        {
            """ "type": "custom", "eventName": "pressed" """, static () => BaseUIController.TriggerCustomEvent("pressEd"),
            static () => BaseUIController.TriggerCustomEvent("Pressed")
        },
        { """ "type": "quest", "id": "path" """, static () => Complete("gate"), static () => Complete("path") },
        {
            """ "type": "eventStart", "eventName": "Food" """, static () => EventAggregator.Invoke(new EventStartedEvent("Race")),
            static () => EventAggregator.Invoke(new EventStartedEvent("Food"))
        },
        {
            """ "type": "eventIcon", "id": "RaceIcon" """, static () => EventAggregator.Invoke(new HudBottomIconShown("RaceIcon")),
            static () => EventAggregator.Invoke(new EventIconShown("RaceIcon"))
        },
        {
            """ "type": "hudBottomIcon", "id": "Tasks", "minStars": 2 """, ShowTasks,
            static () => { System.User.stars.Add(2, RewardSource.NONE); ShowTasks(); }
        },
        {
            """ "type": "world", "match3level": 0, "questCompleted": "path", "currentScene": "world" """, ShowWorld,
            static () => { Complete("path"); ShowWorld(); }
        },
        {
            """ "type": "world", "match3levelMax": 3 """, static () => { System.User.MaxCompletedMatch3Level = 4; ShowWorld(); },
            static () => { System.User.MaxCompletedMatch3Level = 3; ShowWorld(); }
        },
        { """ "type": "world", "match3levelMin": 3 """, ShowWorld, static () => { System.User.gameData!.MaxCompletedMatch3Level = 3; ShowWorld(); } },
    };

    /// <summary>
    /// Each row runs its near miss first, and the tutorial may begin only after the second action.
    /// The rows fix the limits: with match3levelMax 3 a player at 4 is refused and one at 3
    /// accepted, and match3levelMin 3 accepts 3, so both limits are inclusive. Custom event names
    /// may differ in the case of the first letter, but "pressEd" does not match "pressed". The
    /// actions have to stay delegates, because the table is built before the game exists in which
    /// they run.
    /// </summary>
    [Theory]
    [MemberData(nameof(Beginnings))]
    public void A_tutorial_begins_when_its_condition_is_met(string condition, Action other, Action moment)
    {
        // The step would last 100 seconds, so the tutorial is still current after the wait of 2
        // seconds that follows its beginning.
        using var game = new TaughtGame(
            $$"""{ "id": "first", "startConditions": [{ {{condition}} }], "steps": [{ "completeCondition": { "type": "timeOut", "target": "100" } }] }""");
        other();
        game.Wait(2);
        Assert.Null(TaughtGame.Tutorials.CurrentTutorial);
        moment();
        game.Wait(2);
        Assert.Equal("first", TaughtGame.Tutorials.CurrentTutorial?.id);
    }

    [Fact]
    public void Icons_are_not_explained_to_a_player_who_is_leaving_for_a_level()
    {
        using var game = new TaughtGame(RaceIcon);
        var levels = System.GameController.StartLevelController;
        // The initial text makes the last assertion fail if LevelLoading is never raised.
        // Otherwise null could also mean that the handler did not run.
        string? begun = "no level was loaded";
        levels.LevelLoading += () =>
        {
            // The event that normally begins this tutorial is raised while the level is loading,
            // and the result is noted inside the handler, at the very moment that matters.
            EventAggregator.Invoke(new EventIconShown("RaceIcon"));
            begun = TaughtGame.Tutorials.CurrentTutorial?.id;
        };
        System.User.LevelData = new LevelData();
        levels.StartMatch3().Forget();
        game.Wait(1);
        Assert.Null(begun);
    }

    [Fact]
    public void Icons_are_not_explained_behind_a_window_opened_while_things_flew_to_them()
    {
        using var game = new TaughtGame(RaceIcon);
        var panel = new Node("EventsPanel").With(new TaughtGame.Lesson());
        _ = new Node("RaceIcon", panel);
        game.Game.Content["gui", "EventsPanel"] = panel;
        System.ResourceManager.Initialize();
        // The first round opens a window over the icon while tutorials are locked, and nothing may
        // begin after the unlocking. The second leaves the window out and shows that the same
        // steps do begin the tutorial. The order matters, because the second round leaves it
        // running.
        foreach (bool isLeaving in new[] { true, false })
        {
            Views.Show(UiPanel.EventsPanel);
            // While the lock is set, the event of the icon is kept and not acted on. It is judged
            // again when the lock is released.
            TaughtGame.Tutorials.SetTutorialLocked(true);
            EventAggregator.Invoke(new EventIconShown("RaceIcon"));
            if (isLeaving) Views.Show(Window.Settings, blockSwitchPanel: true);
            game.Wait(1);
            TaughtGame.Tutorials.SetTutorialLocked(false);
            Assert.Equal(isLeaving, TaughtGame.Tutorials.CurrentTutorial == null);
            Views.Hide(Window.Settings);
            game.Wait(1);
        }
    }

    /// <summary>
    /// The announced icon is available from levelOfIcon to 9. With 0 it is already due for the new
    /// player, so the queued window has to wait for its tutorial. With 1 it is not due yet, and the
    /// bank opens.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Nothing_opens_before_the_icons_return_that_will_be_explained(int levelOfIcon, bool opens)
    {
        using var game = new TaughtGame(RaceIcon);
        System.SystemModel.LocalEventsAnnounceModel = new LocalEventsAnnounceModel
        {
            isAvailable = true, events = [new BaseLocalEventAnnounceModel { iconName = "RaceIcon", availableAtLevel = levelOfIcon, availableToLevel = 9 }],
        };
        ShowWorld();
        game.Wait(1);
        // Settings is open when the action is queued, so the action cannot run until the window is
        // hidden.
        game.Open(Window.Settings);
        ActionSystemController.AddAction(Priority.RateUs, static _ => Views.Show(Window.Bank), blockByLimit: false, canInvokeWithoutDelay: true);
        Views.Hide(Window.Settings);
        // Stepping stops as soon as Settings is no longer showing. The bank has to be decided by
        // then, which is why the action was added with canInvokeWithoutDelay.
        game.Game.StepUntil(static () => !Views.IsShowing(Window.Settings));
        Assert.Equal(opens, Views.IsShowing(Window.Bank));
    }

    /// <summary>The end of a step, and the action that causes it.</summary>
    public static TheoryData<string, Action> Endings => new()
    {
        { """ "type": "openWindow", "target": "bank" """, static () => Views.Show(Window.Bank, forceOpen: true) },
        { """ "type": "closeWindow", "target": "Settings" """, static () => Views.Hide(Window.Settings) },
        { """ "type": "fullCloseWindow", "target": "Settings" """, static () => Views.Hide(Window.Settings) },
        { """ "type": "openPanel", "target": "settingsButton" """, static () => Views.Show(UiPanel.SettingsButton) },
        { """ "type": "completeQuest", "target": "path" """, static () => Complete("path") },
        { """ "type": "selectStartBooster" """, static () => System.User.start_boosters[0].SetIsSelect(true) },
        { """ "type": "customEvent", "target": "Pressed" """, static () => BaseUIController.TriggerCustomEvent("pressed") },
        { """ "type": "timeOut", "target": "1.5" """, static () => { } },
        { """ "type": "startMatch3" """, static () => Views.Show(Scene.Match3, needToRestartScene: true).Forget() },
        { """ "type": "openScene", "target": "any" """, ShowWorld },
    };

    /// <summary>
    /// Each row names the condition that completes the only step and the action that brings it
    /// about. The timeOut row does nothing, because its 1.5 seconds pass within the wait of 3.
    /// Targets may begin with a small letter, as "bank" does for Window.Bank.
    /// </summary>
    [Theory]
    [MemberData(nameof(Endings))]
    public void A_step_ends_with_its_event(string end, Action happen)
    {
        using var game = new TaughtGame($$"""{ "id": "first", {{BySettings}}, "steps": [{ "completeCondition": { {{end}} } }] }""");
        game.Open(Window.Settings);
        // The tutorial must still be running before the action, or its completion would prove
        // nothing about the event.
        Assert.Equal("first", TaughtGame.Tutorials.CurrentTutorial?.id);
        happen();
        game.Wait(3);
        Assert.Equal(["first"], System.User.completedTutorials);
        game.AssertFree();
    }

    /// <summary>Steps that cannot be played, and the effect on the others.</summary>
    public static TheoryData<string, Action> Failures => new()
    {
        { """ "completeCondition": { "type": "soft" }, "highlights": [{ "type": "gui", "target": "Settings", "element": "nothing" }] """, static () => { } },
        { """ "completeCondition": { "type": "soft" }, "highlights": [{ "type": "gui", "target": "Bank", "searchTimeout": 1 }] """, static () => { } },
        { """ "completeCondition": { "type": "openWindow", "target": "ClanWindow" } """, static () => { } },
        { """ "completeCondition": { "type": "timeOut", "target": "soon" } """, static () => { } },
        {
            """
            "completeCondition": { "type": "customEvent", "target": "never" },
            "action": { "type": "customAction", "target": "Settings", "param": "nothing" }
            """, static () => { }
        },
        {
            $$""" "completeCondition": { "type": "customEvent", "target": "never" }, {{Button}} """,
            static () => Views.Get<BaseUIController>(Window.Settings)!.Node.Find("button")!.ActiveSelf = false
        },
        { $$""" "completeCondition": { "type": "customEvent", "target": "never" }, {{Button}} """, static () => TaughtGame.Tutorials.StopTutorial() },
        { $$""" "completeCondition": { "type": "soft" }, "stepDelay": 100, {{Button}} """, static () => TaughtGame.Tutorials.StopTutorial() },
    };

    /// <summary>
    /// Some rows fail by themselves, through a missing element, a target that does not appear
    /// within its searchTimeout of 1 second, a timeout that is not a number or an action that
    /// throws. Others are broken off by the action, which hides the highlighted button or calls
    /// StopTutorial, once even during a stepDelay of 100 seconds.
    /// </summary>
    [Theory]
    [MemberData(nameof(Failures))]
    public void A_failing_tutorial_restores_all_input_and_does_not_count_as_completed(string step, Action happen)
    {
        // Panels and input are switched off from the start, so that every row has something to
        // restore.
        using var game = new TaughtGame(
            $$"""{ "id": "broken", "disablePanelsBeforeTutorial": true, "disableInputOnStart": true, {{BySettings}}, "steps": [{ {{step}} }] }""");
        game.Open(Window.Settings);
        // This leaves time for the search of 1 second to run out and for the highlighted button to
        // be on display before the action disturbs it.
        game.Wait(1.5f);
        happen();
        game.Wait(1);
        game.AssertFree();
        Assert.True(Views.ShowPanels);
        Assert.Empty(System.User.completedTutorials);
        // The log has to name the tutorial by its id.
        Assert.Contains("broken", game.Game.LogText);
        // It is left out until the game is restarted.
        Views.Hide(Window.Settings);
        game.Wait(1);
        game.Open(Window.Settings);
        game.AssertFree();
    }

    [Fact]
    public void Speaking_characters_are_above_the_darkness_and_leave_with_the_tutorial()
    {
        // Of the two highlights in this step only the first darkens the screen. The second has
        // disableBlackScreen set, and the check for IsDark below shows that it does not cancel the
        // darkness of the first.
        using var game = new TaughtGame($$"""
            { "id": "talk", {{BySettings}}, "steps": [{ "completeCondition": { "type": "customEvent", "target": "pressed" }, "highlights": [
              { "type": "gui", "target": "Settings", "element": "button", "shape": "soft" },
              {
                "type": "geometry", "disableBlackScreen": true,
                "fullPersonageBubble": { "BubbleType": "Dialog", "FullSizeDialog": { "Phrases": [{ "TextId": "hello" }] } }
              }
            ] }] }
            """);
        game.Open(Window.Settings);
        game.Wait(1.5f);
        var talk = Views.Get<CharactersDialogController>(Window.CharactersDialog)!;
        // The dialog's canvas has to be in the layer "Tutorial" to be drawn above the darkness.
        Assert.Equal((true, "Tutorial"), (game.View!.IsDark, talk.Node.Get<Canvas>()?.Layer));
        TaughtGame.Tutorials.StopTutorial();
        game.Wait(1);
        // The dialog belongs to the tutorial and closes with it, whereas Settings was opened by
        // the test and stays.
        Assert.False(Views.IsShowing(Window.CharactersDialog));
        Assert.True(Views.IsShowing(Window.Settings));
        game.AssertFree();
    }

    [Fact]
    public void A_tutorial_ends_when_the_player_is_stuck()
    {
        using var game = new TaughtGame(
            $$"""{ "id": "endless", {{BySettings}}, "steps": [{ "completeCondition": { "type": "customEvent", "target": "never" }, {{Button}} }] }""");
        game.Open(Window.Settings);
        game.Wait(1.5f);
        // The event "never" is not raised, so the step cannot be completed. Four taps beside the
        // highlighted button are tolerated, and the fifth ends the tutorial without any further
        // wait.
        for (int i = 0; i < 4; i++) game.Game.Tap(game.Find(Window.Settings, "other").Position);
        Assert.NotNull(TaughtGame.Tutorials.CurrentTutorial);
        game.Game.Tap(game.Find(Window.Settings, "other").Position);
        game.AssertFree();
    }

    [Fact]
    public void A_tutorial_ends_when_nothing_is_left_that_the_player_could_touch()
    {
        // Switching checkTargetAlive off means that the loss of the button alone does not end the
        // tutorial. It has to notice that nothing touchable remains.
        using var game = new TaughtGame(
            $$"""{ "id": "endless", {{BySettings}}, "steps": [{ "completeCondition": { "type": "openWindow", "target": "Bank" }, {{Button.Replace("\"hand\"", "\"checkTargetAlive\": false, \"hand\"")}} }] }""");
        game.Open(Window.Settings);
        game.Wait(1.5f);
        Views.Hide(Window.Settings);
        game.Wait(0.5f);
        // The tutorial outlives its window for a while, since the awaited bank might still open:
        // it is there after 0.5 seconds and gone after 2.
        Assert.NotNull(TaughtGame.Tutorials.CurrentTutorial);
        game.Wait(1.5f);
        game.AssertFree();
    }

    /// <summary>Steps that need the window Settings, and the seconds within which they notice that it has gone.</summary>
    public static TheoryData<string, float> Orphans => new()
    {
        { """ "completeCondition": { "type": "customEvent", "target": "never" } """, 0.1f },
        {
            """
            "completeCondition": { "type": "customEvent", "target": "never" },
            "action": { "type": "customAction", "target": "Settings", "param": "other" }
            """, 0.1f
        },
        { $$""" "completeCondition": { "type": "soft" }, {{BrightButton}} """, 0.1f },
        { $$""" "completeCondition": { "type": "openWindow", "target": "Bank" }, {{BrightButton}} """, 2 },
        { """ "completeCondition": { "type": "closeWindow", "target": "Settings" }, "stepDelay": 3 """, 13 },
    };

    /// <summary>
    /// The seconds depend on what a step waits for. Most rows end within 0.1, but one that expects
    /// the bank gets 2, as that window may be about to open. In the last row Settings is hidden 0.6
    /// + 1.5 = 2.1 seconds after opening, inside the stepDelay of 3, so the closing comes too early
    /// to complete the step, and the tutorial has 13 seconds to give up.
    /// </summary>
    [Theory]
    [MemberData(nameof(Orphans))]
    public void A_tutorial_ends_when_its_window_has_gone(string step, float seconds)
    {
        using var game = new TaughtGame($$"""{ "id": "orphan", {{BySettings}}, "steps": [{ {{step}} }] }""");
        game.Open(Window.Settings);
        game.Wait(1.5f);
        // Without this check a tutorial that had ended earlier, for another reason, would pass as
        // well.
        Assert.NotNull(TaughtGame.Tutorials.CurrentTutorial);
        Views.Hide(Window.Settings);
        game.Wait(seconds);
        game.AssertFree();
        // Losing the window counts as breaking off, so the tutorial may be shown again.
        Assert.Empty(System.User.completedTutorials);
    }

    [Theory]
    [InlineData(""" "type": "soft" """)]
    [InlineData(""" "type": "openWindow", "target": "Bank" """)]
    public void A_tap_that_leads_to_another_window_completes_the_step(string end)
    {
        using var game = new TaughtGame($$"""{ "id": "onwards", {{BySettings}}, "steps": [{ "completeCondition": { {{end}} }, {{BrightButton}} }] }""");
        game.Open(Window.Settings);
        game.Wait(1.5f);
        var button = game.Find(Window.Settings, "button");
        // The handler hides Settings in the same tap that should complete the step. The tutorial
        // has to count this as success and not as the loss of its window.
        button.Require<Button>().Clicked.Add(static () => Views.Show(Window.Bank, withHideCurrent: true));
        game.Game.Tap(button.Position);
        game.Wait(2);
        Assert.Equal(["onwards"], System.User.completedTutorials);
    }

    [Fact]
    public void A_missing_element_is_only_worth_a_warning()
    {
        // Replace changes the name of the element and nothing else, so the window is found and the
        // search fails inside it.
        using var game = new TaughtGame(
            $$"""{ "id": "blind", {{BySettings}}, "steps": [{ "completeCondition": { "type": "soft" }, {{Button.Replace("\"button\"", "\"nothing\"")}} }] }""");
        game.Open(Window.Settings);
        game.Wait(1);
        // Assert.Single demands exactly one matching line and returns it, so a repeated message
        // would fail here too.
        Assert.StartsWith("Warn", Assert.Single(game.Game.LogLines, static line => line.Contains("Can't find Settings - nothing")));
    }

    [Fact]
    public void A_tutorial_that_ended_early_returns_only_once()
    {
        using var game = new TaughtGame($$"""{ "id": "unwanted", {{BySettings}}, "steps": [{ "completeCondition": { "type": "timeOut", "target": "100" } }] }""");
        // The first stop leaves the tutorial uncompleted, so it may return. The second marks it as
        // completed although it was never played to its end, which keeps it from coming back again
        // and again.
        foreach (bool isOver in new[] { false, true })
        {
            // Starting it directly bypasses the start condition, so no window is needed.
            TaughtGame.Tutorials.StartTutorial(System.SystemModel.Tutorials.Tutorials[0]);
            TaughtGame.Tutorials.StopTutorial();
            Assert.Equal(isOver, System.User.completedTutorials.Contains("unwanted"));
        }
    }

    [Fact]
    public void The_tap_that_begins_a_tutorial_does_not_end_it()
    {
        using var game = new TaughtGame(
            """{ "id": "tip", "startConditions": [{ "type": "custom", "eventName": "pressed" }], "steps": [{ "completeCondition": { "type": "soft" } }] }""");
        game.Open(Window.Settings);
        var button = game.Find(Window.Settings, "button");
        // The event is raised while the tap is still being handled, so the tutorial begins in the
        // middle of it. Its soft step would be over at once if it counted that same tap.
        button.Require<Button>().Clicked.Add(static () => BaseUIController.TriggerCustomEvent("pressed"));
        game.Game.Tap(button.Position);
        Assert.Equal("tip", TaughtGame.Tutorials.CurrentTutorial?.id);
        // The next tap ends the step wherever it lands, here on a button that has nothing to do
        // with the tutorial.
        game.Game.Tap(game.Find(Window.Settings, "other").Position);
        game.AssertFree();
    }

    [Fact]
    public void A_tutorial_can_open_and_close_windows_and_block_input()
    {
        // The first three steps wait for ActionComplete, which follows when their own action has
        // finished, so the tutorial advances without the player. The fourth has no action and
        // waits for the bank that the third opened. The fifth gives input back, and the sixth
        // closes the bank after a delay of 1 second.
        using var game = new TaughtGame($$"""
            { "id": "actions", {{BySettings}}, "steps": [
              { "completeCondition": { "type": "customEvent", "target": "ActionComplete" }, "action": { "type": "disableInput" } },
              {
                "completeCondition": { "type": "customEvent", "target": "ActionComplete" },
                "action": { "type": "customAction", "target": "settings", "param": "other" }
              },
              {
                "completeCondition": { "type": "customEvent", "target": "ActionComplete" },
                "action": { "type": "openWindow", "target": "bank", "param": "HideCurrent" }
              },
              { "completeCondition": { "type": "openWindow", "target": "bank" } },
              { "completeCondition": { "type": "timeOut", "target": "1" }, "action": { "type": "enableInput" } },
              { "completeCondition": { "type": "closeWindow", "target": "bank" }, "action": { "type": "closeWindow", "target": "bank", "delay": 1 } }
            ] }
            """);
        // Open would wait 0.6 seconds, too long for the look at the state after 0.2 seconds, when
        // input is off and the element is hidden but the bank has not yet enabled it again.
        Views.Show(Window.Settings);
        game.Wait(0.2f);
        Assert.False(game.Find(Window.Settings, "other").ActiveSelf);
        Assert.False(Views.GetInputEnabled());
        game.Wait(0.8f);
        Assert.Equal((Window.Bank, true), (Views.GetCurrentWindow(), Views.GetInputEnabled()));
        // The timeout of 1 second and the delay of 1 second both fit into these 3, with time left
        // for the bank to close.
        game.Wait(3);
        Assert.False(Views.IsShowingAnyWindow);
        Assert.Equal(["actions"], System.User.completedTutorials);
    }

    [Fact]
    public void A_locked_tutorial_begins_later_if_its_window_is_still_open()
    {
        // The id doubles as the name of the window, so the assertions can tell from
        // CurrentTutorial which window began it.
        string Wait(string id) =>
            $$"""{ "id": "{{id}}", "startConditions": [{ "type": "ui", "id": "{{id}}" }], "steps": [{ "completeCondition": { "type": "soft" } }] }""";
        using var game = new TaughtGame(Wait("Settings"), Wait("Bank"));
        TaughtGame.Tutorials.SetTutorialLocked(true);
        game.Open(Window.Settings);
        // Settings is closed again before the lock is released, so its tutorial is dropped instead
        // of starting without its window.
        Views.Hide(Window.Settings);
        game.Wait(1);
        TaughtGame.Tutorials.SetTutorialLocked(false);
        Assert.Null(TaughtGame.Tutorials.CurrentTutorial);
        TaughtGame.Tutorials.SetTutorialLocked(true);
        game.Open(Window.Bank);
        Assert.Null(TaughtGame.Tutorials.CurrentTutorial);
        // Releasing the lock starts the waiting tutorial within the call, so no step of the game
        // is needed before the check.
        TaughtGame.Tutorials.SetTutorialLocked(false);
        Assert.Equal("Bank", TaughtGame.Tutorials.CurrentTutorial?.id);
    }

    [Fact]
    public void A_restarted_game_does_not_continue_the_tutorial()
    {
        using var game = new TaughtGame(
            $$"""{ "id": "first", {{BySettings}}, "steps": [{ "completeCondition": { "type": "customEvent", "target": "never" }, {{Button}} }] }""");
        game.Open(Window.Settings);
        game.Wait(1.5f);
        // The restart has to happen while the tutorial holds the input, or there would be nothing
        // to clean up.
        Assert.False(Views.GetInputEnabled());
        var restart = System.Restart(System.User);
        // The restart is a task that goes on while the game is stepped, so it is awaited by
        // stepping and not by blocking.
        game.Game.StepUntil(() => restart.IsCompleted);
        game.AssertFree();
        // The interrupted tutorial was not completed, so it begins anew when its window is opened
        // in the restarted game.
        game.Open(Window.Settings);
        Assert.Equal("first", TaughtGame.Tutorials.CurrentTutorial?.id);
    }

    static void ShowTasks() => EventAggregator.Invoke(new HudBottomIconShown("Tasks"));
    /// <summary>
    /// The scene is restarted even if it is already showing, so that each call counts as a new
    /// arrival. The task is not awaited, and callers step the game to let it finish.
    /// </summary>
    static void ShowWorld() => Views.Show(Scene.World, needToRestartScene: true).Forget();

    /// <summary>
    /// Starts the quest before completing it, so callers need no quest in progress.
    /// </summary>
    static void Complete(string quest)
    {
        System.User.quests.StartQuest(quest);
        System.User.quests.CompleteQuest(quest);
    }
}
