/*
 * Shows spare HUD panels in a running game and checks how they look up their parts. The
 * constructor puts the spare views into the game's content before the game starts, and each test
 * then opens its panel through the view manager.
 */
using model.config;
using spares.hud;

namespace tests.spares;

/// <summary>Panels of the HUD that the game does not show yet.</summary>
public sealed class PanelTests : IDisposable
{
    readonly RunningGame _game = new();

    public PanelTests()
    {
        foreach (var (name, view) in AuthoredViews.FindAll("spares")) _game.Content["gui", name] = view;
        _game.Start();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_lower_right_corner_finds_its_icons_by_name()
    {
        var panel = (HudBottomRightPanel)RunningGame.System.ViewManager.Show(UiPanel.HudBottomRightPanel)!;
        // Until the icon is shown, the lookup falls back to the node of the panel itself.
        Assert.Same(panel.Node, panel.GetTutorialElement("SpeechBubbles"));
        panel.ShowIcon(UiPanel.SpeechBubbles, ResourceGroup.gui);
        Assert.Same(panel.Node.GetBelow<SpeechBubblesController>()!.Node, panel.GetTutorialElement("SpeechBubbles"));
        // An icon that was not shown gives null and a line in the log, not an exception.
        Assert.Null(panel.GetIcon(UiPanel.EventsPanel));
        Assert.True(_game.HasLogged("EventsPanel not found in HudBottomRightPanel"));
    }

    [Fact]
    public void The_bubble_of_a_scene_is_hidden_at_first()
    {
        var panel = (SpeechBubblesController)RunningGame.System.ViewManager.Show(UiPanel.SpeechBubbles)!;
        _game.Step(60);
        // Even after 60 steps the bubble stays at scale 0, as nothing has asked it to speak.
        Assert.Equal(0, panel.SpeechBubble!.Node.Scale.X);
        Assert.Null(panel.GetTutorialElement("any"));
    }
}
