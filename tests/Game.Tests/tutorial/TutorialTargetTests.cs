/*
 * Checks that GuiElementFinder waits for a window to be shown before it hands out an element, and
 * that it gives null when the wait runs out or the lookup throws. Two searches start before the
 * window opens, and their results are read after the game has been stepped.
 */
using engine.scene;
using model.config;
using tests.views;
using tutorial;
using views;

namespace tests.tutorial;

public sealed class TutorialTargetTests : IDisposable
{
    readonly RunningGame _game = new RunningGame().Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_target_of_a_tutorial_is_found_once_it_is_visible()
    {
        var settings = TestView.Create("Settings").With(new Target());
        _game.Content["core", "Settings"] = settings;
        RunningGame.System.ResourceManager.Initialize();
        var soon = GuiElementFinder.FindGuiElement("settings", "language", timeout: 2);
        var late = GuiElementFinder.FindGuiElement("Settings", "language", timeout: 0.2f);
        // With a timeout of 0 the task is already complete, so reading Result does not block.
        Assert.True(GuiElementFinder.FindGuiTarget("Settlings", timeout: 0).Result == null);
        // Thirty steps are half a second, so the search limited to 0.2 seconds has given up before
        // the window opens, while the one with 2 seconds goes on.
        _game.Step(30);
        RunningGame.System.ViewManager.Show(Window.Settings);
        _game.Step(60);
        Assert.Equal("language", soon.Result?.Name);
        Assert.Null(late.Result);
        Assert.Null(GuiElementFinder.FindGuiElement(RunningGame.System.ViewManager.Get<TestView>(Window.Settings), "broken"));
    }

    sealed class Target : Component, ITutorialWindowTarget
    {
        /// <summary>
        /// The new node carries the requested name, so the result shows what was asked for.
        /// </summary>
        public Node? GetTutorialElement(string elementName) =>
            elementName == "broken" ? throw new InvalidOperationException("Broken") : new Node(elementName);
    }
}
