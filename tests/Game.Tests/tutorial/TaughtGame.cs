/*
 * Starts a game whose configuration holds the tutorials that a test passes as JSON, and gives the
 * test short ways to open windows, let time pass and check that a tutorial has cleaned up. The
 * constructor fills the content before it starts the game, and Dispose ends the game. System,
 * Tutorials and View look up their objects at each access, so they also give the current ones
 * after a restart.
 */
using core;
using engine.input;
using engine.scene;
using engine.ui.controls;
using match3.model;
using model.config;
using model.tutorial;
using model.user;
using Newtonsoft.Json;
using tests.views;
using tutorial;
using views;

namespace tests.tutorial;

/// <summary>A started game with its own tutorials. The windows Settings and Bank and the panel SettingsButton have one button each.</summary>
sealed class TaughtGame : IDisposable
{
    readonly RunningGame _game;

    /// <param name="tutorials">In the format of the game's configuration.</param>
    public TaughtGame(params string[] tutorials)
    {
        _game = new RunningGame();
        var records = new TutorialsModel { Tutorials = [.. tutorials.Select(static json => JsonConvert.DeserializeObject<TutorialModel>(json)!)] };
        // The parsed tutorials are encoded again, so they reach the controller through the stored
        // configuration instead of being handed to it.
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(
            new SystemModel { Match3Levels = new Match3Levels { Quantity = 1 }, Tutorials = records });
        foreach (string view in new[] { "TutorialViewController", "ArrowContainer", "CharactersDialog" }) _game.Content["gui", view] = AuthoredViews.Find(view);
        foreach (string view in new[] { "Settings", "Bank", "SettingsButton" })
        {
            var node = new Node(view) { SizeDelta = new(600) }.With(new Lesson());
            new Node("button", node) { SizeDelta = new(200, 80) }.With(new Button());
            // The centres are 200 apart and the half heights are 40 and 50, which leaves a gap of
            // 110: a tap on one button's position does not touch the other.
            new Node("other", node) { SizeDelta = new(100), AnchoredPosition = new(0, 200) }.With(new Button());
            _game.Content["gui", view] = node;
        }
        _game.Start();
        // The step condition selectStartBooster needs a booster, and its test selects the first in
        // this list.
        System.User.start_boosters.Add(new GameFieldUserStartBoosterData());
    }

    public RunningGame Game => _game;
    public static ISystemController System => RunningGame.System;
    public static TutorialController Tutorials => System.GameController.TutorialController;

    public TutorialViewController? View => System.ViewManager.Canvas.GetBelow<TutorialViewController>();

    /// <summary>
    /// A step is a sixtieth of a second, so 0.6 seconds become 36 steps.
    /// </summary>
    public void Wait(float seconds) => _game.Step((int)MathF.Round(seconds * 60));

    public void Open(Window window)
    {
        System.ViewManager.Show(window);
        Wait(0.6f);
    }

    public Node Find(Window window, string element) => System.ViewManager.Get<Lesson>(window)!.Node.Find(element)!;

    /// <summary>Asserts that nothing of a tutorial is left.</summary>
    public void AssertFree()
    {
        // The tutorial and its input lock must be gone at once, while the view gets 0.3 seconds to
        // disappear.
        Assert.False(TutorialController.IsTutorialActive, _game.LogText);
        Assert.True(System.ViewManager.GetInputEnabled());
        Wait(0.3f);
        Assert.Null(View);
        Assert.Empty(_game.Engine.Root.AllBelow<IUnblocked>(withInactive: true));
    }

    public void Dispose() => _game.Dispose();

    internal sealed class Lesson : BaseUIController, ITutorialWindowTarget, ITutorialActionWindow
    {
        /// <summary>
        /// An empty name stands for the whole window.
        /// </summary>
        public Node? GetTutorialElement(string elementName) => elementName == "" ? Node : Node.Find(elementName);

        public Task CustomTutorialAction(string parameter)
        {
            // Hiding the element lets a test see that the action ran. An unknown name makes this
            // line throw, which serves as a failing action.
            Node.Find(parameter)!.ActiveSelf = false;
            return Task.CompletedTask;
        }
    }
}
