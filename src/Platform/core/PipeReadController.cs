using System.Net;
using System.Net.Sockets;
using System.Text;
using engine;
using engine.tasks;
using model.config;

namespace core;

/// <summary>
/// The link to an editor on this computer, which lets the running game play a draft. A command consists of a byte for its kind and a text.
/// </summary>
public sealed class PipeReadController : BaseController
{
    public const int Tutorial = 100, Scenario = 200, Dialog = 250;

    const int Port = 8052, BlockSize = 1024;
    const float SecondsBeforeComplete = 2;

    readonly TcpClient _editor = new();

    /// <summary>Raised with the kind and the text of the command.</summary>
    public event Action<int, string>? CommandReceived;

    /// <summary>Reads commands until the editor closes the link. Does nothing without an editor.</summary>
    public async Task ConnectToTcpServer(int port = Port)
    {
        try
        {
            await _editor.ConnectAsync(IPAddress.Loopback, port);
            await ReadCommands(_editor.GetStream());
        }
        catch (Exception failure) when (failure is SocketException or IOException)
        {
            Log.Info($"The link to the editor has ended: {failure.Message}");
        }
    }

    /// <summary>Tells the editor that the game is ready for commands.</summary>
    public async Task SendComplete()
    {
        if (!_editor.Connected) return;
        await Wait.Seconds(SecondsBeforeComplete);
        await _editor.GetStream().WriteAsync("complete"u8.ToArray());
    }

    async Task ReadCommands(NetworkStream stream)
    {
        var block = new byte[BlockSize];
        var text = new MemoryStream();
        int command = 0;
        while (await stream.ReadAsync(block) is > 0 and int length)
        {
            int start = command == 0 ? 1 : 0;
            if (command == 0 && block[0] is Tutorial or Scenario or Dialog) command = block[0];
            if (command == 0) continue;
            text.Write(block, start, length - start);
            if (stream.DataAvailable || text.Length == 0) continue;
            Receive(command, Encoding.UTF8.GetString(text.ToArray()));
            text.SetLength(0);
            command = 0;
        }
    }

    void Receive(int command, string text)
    {
        try
        {
            if (command == Dialog) ReplaceDialogs(text);
            CommandReceived?.Invoke(command, text);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The editor's command {command}");
        }
    }

    /// <summary>The text contains the id of the dialogue to play, a comma, and a configuration with all dialogues.</summary>
    static void ReplaceDialogs(string text)
    {
        string json = text[(text.IndexOf(',') + 1)..];
        var dialogs = SystemModel.DialogsModel.Dialogs;
        SystemModel.DialogsModel.Dialogs = [];
        try
        {
            RecordJson.Fill(SystemModel, json);
        }
        catch
        {
            SystemModel.DialogsModel.Dialogs = dialogs;
            throw;
        }
    }
}
