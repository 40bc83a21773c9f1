/*
 * Plays a short scripted scene in a running game and checks music, dialog, input and the end event
 * at chosen moments. Create builds a scene whose steps sit on one timeline: music off at 0.5
 * seconds, a dialog at 1, music back from 1.5 to 2.5. The constructor registers the dialog which
 * that scene refers to and collects the ids of ended scenes in _ended. The tests then alternate
 * between waiting and acting, so their waits must fit between those moments.
 */
using engine.input;
using model.config;
using model.content;
using model.scenario;
using model.user;
using scenario;
using tests.world;
using views;

namespace tests.scenario;

/// <summary>Scenes in which the music stops, a character speaks and the music returns.</summary>
public sealed class ScenarioTests : IDisposable
{
    readonly RestoredTerritory _lake = new();
    readonly List<string> _ended = [];

    /// <summary>
    /// The field initializer has already created the territory here, which the static properties
    /// below rely on.
    /// </summary>
    public ScenarioTests()
    {
        // The id must equal the dialogId in Create, because the scene finds its dialog by it.
        RunningGame.System.SystemModel.DialogsModel = new DialogsModel { Dialogs = [new("long_story", "Owl_joy", lookToLeft: false) { Id = "story" }] };
        // The music must be on first, or switching it off could not be observed.
        User.isActiveMusic = true;
        Scenes.ScenarioEnd += _ended.Add;
    }

    static ScenarioController Scenes => RunningGame.System.GameController.ScenarioController;
    static ViewManager Views => RunningGame.System.ViewManager;
    static UserData User => RunningGame.System.User;

    public void Dispose() => _lake.Dispose();

    [Fact]
    public void A_scene_pauses_while_characters_talk()
    {
        Scenes.StartScenario(Create("first"));
        Assert.Equal((false, false), (Views.IsActive, Views.GetInputEnabled()));
        _lake.Wait(0.6f);
        Assert.False(User.isActiveMusic);
        _lake.Wait(5);
        Assert.Equal((true, true, true, false), (Views.IsShowing(Window.CharactersDialog), Views.IsActive, Views.GetInputEnabled(), User.isActiveMusic));
        _lake.Game.Tap("skipButton");
        _lake.Game.StepUntil(static () => !Views.IsShowing(Window.CharactersDialog));
        // The timeline stood still at 1 second during the dialog. The music is due at 1.5, so it
        // is still off after 0.4 seconds and on after 0.6.
        _lake.Wait(0.4f);
        Assert.Equal((false, false), (User.isActiveMusic, Views.IsActive));
        _lake.Wait(0.2f);
        Assert.Equal((true, true, 0), (User.isActiveMusic, Scenes.IsScenarioInProgress, _ended.Count));
        // The last step lasts from 1.5 to 2.5. This wait reaches about 2.6, just past its end.
        _lake.Wait(1);
        Assert.Equal((false, true, true), (Scenes.IsScenarioInProgress, Views.IsActive, Views.GetInputEnabled()));
        Assert.Equal(["first"], _ended);
    }

    [Fact]
    public void Skipping_a_scene_has_the_same_result_as_watching_it_and_starts_the_next()
    {
        Assert.False(Scenes.StartScenario("unknown"));
        Scenes.StartScenario(Create("first"));
        // The first scene is still running, so this one has to wait for its turn.
        Scenes.StartScenario(Create("second"));
        _lake.Wait(0.6f);
        Scenes.SkipScenario();
        _lake.Wait(0.2f);
        // Skipping still applied the last music step of the first scene. The second scene is
        // already running, but 0.2 seconds are too few for its own music step at 0.5.
        Assert.Equal((true, true, false), (User.isActiveMusic, Scenes.IsScenarioInProgress, Views.IsShowing(Window.CharactersDialog)));
        _lake.Wait(1.5f);
        Assert.True(Views.IsShowing(Window.CharactersDialog));
        Scenes.SkipScenario();
        _lake.Wait(1);
        // The end is reported once, after the last scene in the row, so the first id is missing.
        Assert.Equal(["second"], _ended);
    }

    [Fact]
    public void Holding_the_button_skips_a_scene()
    {
        Scenes.StartScenario(Create("first"));
        _lake.Wait(0.6f);
        // No dialog is open yet, and a short tap alone must not skip the scene.
        _lake.Game.Tap("skipButton");
        _lake.Wait(0.1f);
        Assert.False(User.isActiveMusic);
        var engine = _lake.Game.Engine;
        // Input arrives in screen coordinates, so the position of the button is converted. No
        // release follows, which makes this a hold.
        engine.Input.Report(new InputEvent(InputKind.Down, engine.Renderer.MainCamera!.WorldToScreen(_lake.Game.Find("skipButton")!.Position)));
        _lake.Wait(0.4f);
        Assert.Equal((true, false), (User.isActiveMusic, Views.IsShowing(Window.CharactersDialog)));
        _lake.Wait(1);
        Assert.Equal(["first"], _ended);
        Assert.Null(_lake.Game.Find("CinemaMode"));
    }

    static ScenarioItemModel Create(string id) => new()
    {
        id = id,
        steps =
        [
            new MusicStep { delay = 0.5f }, new DialogScenarioStep { delay = 1, dialogId = "story" },
            new MusicStep { delay = 1.5f, duration = 1, on = true },
        ],
    };
}
