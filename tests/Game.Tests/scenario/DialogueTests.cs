using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using model.config;
using model.content;
using scenario;
using tests.world;
using views;
using world.organizer;

namespace tests.scenario;

public sealed class DialogueTests : IDisposable
{
    readonly RestoredTerritory _lake = new();

    public DialogueTests()
    {
        foreach (string name in new[] { "Owl_idle", "Owl_sad", "Fox_idle" }) _lake.Game.Content["", name] = new Node(name);
    }

    static ViewManager Views => RunningGame.System.ViewManager;
    static CharactersDialogController? Dialogue => Views.Get<CharactersDialogController>(Window.CharactersDialog);

    public void Dispose() => _lake.Dispose();

    [Fact]
    public void Characters_come_change_their_mood_and_go()
    {
        bool hasEnded = false;
        Show(new CharacterDialogParameters(OnSkipAction: () => hasEnded = true, Branch: new DialogBranch
        {
            Phrases =
            [
                new() { ParticipantsOnLeft = [new() { Id = "Owl_idle", IsSpeaker = true, Look = Direction.Right }] },
                new() { ParticipantsOnLeft = [new() { Id = "Owl_sad", Look = Direction.Right }],
                    ParticipantsOnRight = [new() { Id = "Fox_idle", IsSpeaker = true, Look = Direction.Left }] },
                new() { TextId = "nobody has written this", ParticipantsOnLeft = [new() { Id = "Nobody_joy", IsSpeaker = true }] },
            ],
        }));
        _lake.Wait(1);
        Assert.Equal(("Owl_idle", true, false), (Pictures("Owl"), IsSeen("leftTail"), IsSeen("rightTail")));
        Tap();
        _lake.Wait(1.5f);
        Assert.Equal(("Owl_sad", "Fox_idle", false, true), (Pictures("Owl"), Pictures("Fox"), IsSeen("leftTail"), IsSeen("rightTail")));
        Assert.Equal((0.975f, -1), (_lake.Game.Find("Owl")!.Scale.X, _lake.Game.Find("Fox")!.Scale.X));
        Tap();
        _lake.Wait(1.5f);
        Assert.Equal((null, null), (_lake.Game.Find("Owl"), _lake.Game.Find("Fox")));
        Assert.False(hasEnded);
        Tap();
        Assert.True(hasEnded);
        _lake.Wait(0.5f);
        Assert.Null(Dialogue);
    }

    [Fact]
    public void The_first_tap_completes_the_text_and_the_second_one_continues()
    {
        Show(new CharacterDialogParameters(Branch: new DialogBranch("long_story", "Owl_joy", lookToLeft: true)));
        _lake.Wait(1);
        var text = Dialogue!.Node.Find("characterSpeech")!.Require<Label>();
        Assert.InRange(text.VisibleCharacters, 1, 100);
        Tap();
        Assert.Equal((400, false), (text.VisibleCharacters, Dialogue!.HideInProcess));
        Tap();
        _lake.Wait(0.5f);
        Assert.Null(Dialogue);
    }

    [Theory, InlineData("unknown"), InlineData("empty")]
    public void A_dialogue_without_phrases_ends_at_once(string id)
    {
        RunningGame.System.SystemModel.DialogsModel = new DialogsModel { Dialogs = [new() { Id = "empty" }] };
        bool hasEnded = false;
        Show(new CharacterDialogParameters(id, OnSkipAction: () => hasEnded = true));
        _lake.Wait(1);
        Assert.Equal((true, false), (hasEnded, Views.IsShowingAnyWindow));
        Assert.Contains($"'{id}' has no phrases", _lake.Game.LogText);
    }

    [Fact]
    public void Characters_talk_about_the_new_building_and_then_about_the_finished_territory()
    {
        var system = RunningGame.System;
        system.SystemModel.DialogsModel = new DialogsModel { Dialogs = [new("", "Owl_joy", lookToLeft: false) { Id = "lamp" }] };
        system.SystemModel.BubblesModel.Bubbles =
        [
            new() { QuestId = "lamp", Force = true, BubbleType = BubbleType.Dialog, PersonageId = "Fox", EmotionId = "idle" },
        ];
        system.User.quests.CompleteQuest("pier");
        system.User.quests.CompleteQuest("lamp");
        system.SystemModel.WorldModel.GetBuildingByID("lamp")!.Position = new Vector3(-300, -280, 0);
        var lamp = AuthoredViews.Find("RisingThing");
        lamp.GetBelow<WorldSprite>()!.Sprite = AuthoredViews.Sprite("lamp");
        _lake.Game.Content["", "lamp"] = lamp;
        _lake.Scene.ActiveTerritory.Node.Scale = Vector2.One;
        _lake.Scene.Node.AllBelow<WorldSprite>(withInactive: true)[0].Sprite = new Sprite
        {
            Name = "ground", Texture = Texture.White, Pixels = default, Size = new Vector2(1400, 800), Covered = default,
        };
        var quest = new CompleteQuestController("lamp");
        quest.QuestCompleteLogic();
        quest.StartQuestAnimation(_lake.Scene).Forget();
        _lake.Game.StepUntil(() => _lake.Game.Find("Owl") != null);
        Assert.Contains("lamp", _lake.Standing);
        _lake.Wait(1);
        var camera = _lake.Game.Engine.Renderer.MainCamera!;
        var speech = _lake.Game.Find("speechBubble")!;
        Assert.InRange(camera.WorldToScreen(new Vector2(-300, -280)).Y, camera.WorldToScreen(speech.ToWorld(speech.Rect.Max)).Y, Screen.Height);
        Tap();
        _lake.Game.StepUntil(() => _lake.Game.Find("Fox") != null);
        Assert.Null(_lake.Game.Find("Owl"));
        Assert.Equal((300, Vector2.Zero), (camera.HalfHeight, camera.Node.Position));
        _lake.Wait(1);
        _lake.Game.Tap("skipButton");
        _lake.Game.StepUntil(static () => Dialogue == null);
    }

    [Fact]
    public void The_first_task_of_a_place_shows_it_as_it_once_was()
    {
        var system = RunningGame.System;
        system.SystemModel.Quests.QuestModel.GetQuestById("lamp")!.showPreview = true;
        system.SystemModel.BubblesModel.Bubbles =
        [
            new() { QuestId = "preview_lake", BubbleType = BubbleType.Dialog, FullSizeDialog = new DialogBranch("long_story", "Fox_idle", lookToLeft: false) },
        ];
        var quest = new CompleteQuestController("lamp");
        quest.QuestCompleteLogic();
        quest.StartQuestAnimation(_lake.Scene).Forget();
        _lake.Game.StepUntil(static () => Dialogue != null);
        Assert.True(Views.IsShowing(Window.TerritoryPreview));
        _lake.Wait(0.8f);
        Tap();
        _lake.Wait(1);
        Assert.False(Views.ShowPanels);
        for (int i = 0; i < 2; i++) Tap();
        // The world continues while the picture fades out.
        _lake.Game.StepUntil(static () => Views.ShowPanels);
        Assert.True(Views.IsShowing(Window.TerritoryPreview));
        _lake.Game.StepUntil(static () => !Views.IsShowingAnyWindow);
    }

    [Fact]
    public void A_story_missed_by_closing_the_game_is_shown_at_the_next_start()
    {
        RunningGame.System.SystemModel.DialogsModel = new DialogsModel { Dialogs = [new("", "Owl_joy", lookToLeft: false) { Id = "lamp" }] };
        new CompleteQuestController("lamp").QuestCompleteLogic();
        for (int visit = 0; visit < 2; visit++)
        {
            _lake.Show();
            _lake.Wait(1);
            Assert.Equal(visit == 0, Dialogue != null);
            if (visit == 0) Tap();
            _lake.Wait(1.5f);
            Assert.Equal((false, true), (Views.IsShowingAnyWindow, Views.ShowPanels));
        }
    }

    [Fact]
    public void The_end_of_a_place_missed_by_closing_the_game_is_celebrated_at_the_next_start()
    {
        RunningGame.System.SystemModel.DialogsModel = new DialogsModel { Dialogs = [new("", "Owl_joy", lookToLeft: false) { Id = "lamp" }] };
        foreach (string quest in (string[])["pier", "lamp"]) RunningGame.System.User.quests.CompleteQuest(quest);
        new CompleteQuestController("lamp").QuestCompleteLogic();
        _lake.Show();
        _lake.Game.StepUntil(static () => Dialogue != null);
        _lake.Wait(1);
        Tap();
        // The finished place builds itself up once more.
        _lake.Game.StepUntil(() => _lake.Scene.InstantiateInProcessFlag);
        Assert.True(Views.IsShowing(Window.TapToClose));
    }

    static void Show(CharacterDialogParameters parameters) =>
        Views.Show<CharactersDialogController, CharacterDialogParameters>(Window.CharactersDialog, parameters);

    void Tap() => _lake.Game.Tap(_lake.Game.Engine.Renderer.MainCamera!.Node.Position);

    /// <summary>Returns the pictures that a character consists of.</summary>
    string Pictures(string character) => string.Join(' ', _lake.Game.Find(character)!.Find("imageF")!.Children.Select(static picture => picture.Name));

    bool IsSeen(string element) => _lake.Game.Find(element) != null;
}
