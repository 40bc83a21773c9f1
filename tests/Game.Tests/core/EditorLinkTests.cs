/*
 * Plays the part of an editor that the game connects to over a local TCP socket. The test listens,
 * lets the game's EditorLink connect, sends commands through Send and finally reads the game's
 * answer. Frames run on the test's own thread, so it must step the game between writing and
 * checking.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using core;
using engine.tasks;

namespace tests.core;

public sealed class EditorLinkTests : IDisposable
{
    readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_game_plays_what_an_editor_sends()
    {
        _game.Step();
        // Port 0 lets the system choose a free port, which is read back below.
        using var editor = new TcpListener(IPAddress.Loopback, 0);
        editor.Start();
        var received = new List<(int, int)>();
        var link = RunningGame.System.EditorLink;
        link.CommandReceived += (command, text) => received.Add((command, text.Length));
        link.ConnectToTcpServer(((IPEndPoint)editor.LocalEndpoint).Port).Forget();
        using var client = editor.AcceptTcpClient();
        var stream = client.GetStream();

        Send(PipeReadController.Tutorial, new string('a', 3000));
        // The text carries the dialog's id before the comma and its model as JSON after it; the
        // listener gets all 60 characters.
        Send(PipeReadController.Dialog, """hello,{ "DialogsModel": { "Dialogs": [{ "Id": "hello" }] } }""");
        Assert.Equal([(PipeReadController.Tutorial, 3000), (PipeReadController.Dialog, 60)], received);
        Assert.Equal("hello", Assert.Single(RunningGame.System.SystemModel.DialogsModel.Dialogs).Id);

        link.SendComplete().Forget();
        // Reading blocks the thread that runs the frames, so the game gets its frames before the
        // answer is awaited.
        _game.Step(130);
        var answer = new byte[8];
        stream.ReadExactly(answer);
        Assert.Equal("complete"u8, answer);

        void Send(byte command, string text)
        {
            // A message is one command byte followed by text, without a length. Waiting until it
            // has been received keeps the next one from running into it.
            int count = received.Count;
            stream.Write([command, .. Encoding.UTF8.GetBytes(text)]);
            _game.StepUntil(() => received.Count > count);
        }
    }
}
