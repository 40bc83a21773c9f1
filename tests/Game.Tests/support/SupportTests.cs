/*
 * Checks the conversation between a player and the support desk, first through the request
 * controller alone and then through the HelpDesk view in a stepped game. Each test creates its own
 * ServedGame before anything else, because ServedGame.Requests and RunningGame.System are static
 * and are used without a reference to it. The tests move time on by setting served.Now or by
 * stepping the game, and they cut and restore the connection themselves.
 */
using engine.ui;
using engine.ui.controls;
using model.config;
using support;
using tests.server;
using tests.views;

namespace tests.support;

/// <summary>Answers for players who need help.</summary>
public sealed class SupportTests
{
    [Fact]
    public void An_answer_comes_after_a_moment_and_waits_until_it_is_read()
    {
        using var served = new ServedGame();
        var requests = new SupportRequestController(ServedGame.Requests);
        Assert.True(served.Wait(requests.Send("My Coins & stars? I have paid!")));
        Assert.True(served.Wait(requests.Send("Hello?")));
        Assert.Equal(0, served.Wait(requests.GetUnreadCount()));
        // The answer depends on this clock: the unread count is 0 before the minute has passed and
        // 1 after it, although two messages were sent.
        served.Now += TimeSpan.FromMinutes(1);
        Assert.Equal(1, served.Wait(requests.GetUnreadCount()));
        var messages = served.Wait(requests.GetMessages())!;
        Assert.Equal([(true, "My Coins & stars? I have paid!"), (true, "Hello?"), (false, "support_answer_other")],
            messages.Select(static line => (line.isOwn, line.text)));
        // Fetching the messages is what marks the answer as read, so the count falls from 1 to 0.
        Assert.Equal(0, served.Wait(requests.GetUnreadCount()));
        ServedGame.Disconnect();
        Assert.False(served.Wait(requests.Send("Hello?")));
    }

    [Fact]
    public void Text_typed_while_a_message_is_sent_stays_in_the_field()
    {
        using var served = new ServedGame(prepare: static game => game.Content["gui", "HelpDesk"] = AuthoredViews.Find("HelpDesk"));
        var game = served.Game;
        RunningGame.System.ExternalController.SupportDesk.ShowConversation();
        game.Step(60);
        var conversation = game.Engine.Root.GetBelow<HelpConversation>()!.Node;
        var field = conversation.GetBelow<TextField>()!;
        field.Text = "Hello?";
        game.Tap("sendButton");
        // This text is typed after the tap but before the sent message appears, so emptying the
        // field on arrival whatever it contains would lose it.
        field.Text = "My coins are gone";
        game.StepUntil(() => game.Find("messages")!.Children.Count > 0);
        Assert.Equal("My coins are gone", field.Text);

        // Now the text is left alone after the tap, and the field has to become empty.
        game.Tap("sendButton");
        game.StepUntil(() => field.Text == "");
    }

    [Fact]
    public void Help_replaces_the_settings_until_it_closes_and_shows_the_conversation_when_the_connection_is_back()
    {
        using var served = new ServedGame(prepare: static game =>
        {
            game.Content["gui", "HelpDesk"] = AuthoredViews.Find("HelpDesk");
            game.Content["gui", "Settings"] = TestView.Create("Settings");
        });
        var game = served.Game;
        RunningGame.System.ViewManager.Show(Window.Settings);
        game.Step(60);
        var settings = game.Find("Settings")!.Require<CanvasGroup>();
        ServedGame.Disconnect();
        RunningGame.System.ExternalController.SupportDesk.ShowConversation();
        game.StepUntil(() => game.Find("offlineNote") != null);
        // Settings stays in existence while help is open and is only made invisible, so the same
        // group can be checked again at the end.
        game.StepUntil(() => settings.Alpha == 0);
        served.Connect();
        game.StepUntil(() => game.Find("greeting") != null);
        Assert.Null(game.Find("offlineNote"));
        game.Find("HelpDesk")!.Find("closeButton")!.Require<Button>().Clicked.Invoke();
        game.StepUntil(() => settings.Alpha == 1);
    }
}
