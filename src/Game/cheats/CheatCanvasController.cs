using System.Globalization;
using analytics;
using core;
using engine;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using match3.control;
using match3.rules.autoplay;
using model.config;
using Newtonsoft.Json;
using views;

namespace cheats;

/// <summary>
/// The testers' button above everything else. Enabled by <c>./play -cheats</c> and in play-test builds, but only if the content includes its views,
/// which builds for players leave out.
/// </summary>
public sealed class CheatCanvasController : BaseViewCoreController
{
    /// <summary>The command line option that enables the tools.</summary>
    public const string Option = "-cheats";

    /// <summary>The option that replays a recorded game.</summary>
    const string ReplayOption = "-replay";

    const int SecondsBetweenChecks = 5;

    [Bound] Button _button;

    /// <summary>The mark of play-test builds.</summary>
    [Bound] Node _playTestVersionTextField;

    /// <summary>Show in play-test builds whether the player's events reach the statistics server.</summary>
    [Bound] Node _connection, _noConnection;

    CheatWindowController? _window;

    static bool IsWanted => Engine.Current.Application.Arguments.Contains(Option) || VersionOrigin.IsPlayTestVersion();

    static CheatCanvasController? Template => SystemController.ResourceManager.GetPrefabByName<CheatCanvasController>("CheatCanvas", ResourceGroup.cheat);

    /// <summary>Accepts commands from scripts. They do not need the button, so that their pictures show the real game.</summary>
    public static void ListenToScripts() => Engine.Current.Application.DoAsked = static line => Do(line).Forget();

    /// <summary>Starts to record games in builds that have the tools. Must be called before the game starts.</summary>
    public static void Prepare()
    {
        string[] replay = [.. Engine.Current.Application.Arguments.SkipWhile(static argument => argument != ReplayOption).Skip(1).Take(2)];
        string? record = replay.FirstOrDefault();
        if (record == null && !IsWanted) return;
        TestSwitches.Current.IsTestBuild = true;
        if (record != null) ShowRecord(record, int.TryParse(replay.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out int attempt) ? attempt : 0);
    }

    public static void Create(Node place)
    {
        if (!IsWanted || !TestSwitches.Current.IsTestBuild || Template is not { } canvas) return;
        canvas.Node.Clone(place);
    }

    protected override void OnCreate()
    {
        _button.Clicked.Add(CheatOn);
        _playTestVersionTextField.ActiveSelf = VersionOrigin.IsPlayTestVersion();
        if (VersionOrigin.IsPlayTestVersion()) RunCheckConnectionLogic().Forget();
    }

    protected override void OnUpdate()
    {
        if (Engine.Current.Input.WasPressed(Key.Grave)) CheatOn();
        if (Engine.Current.Input.IsHeld(Key.Control) && Engine.Current.Input.WasPressed(Key.W)) SavePicture();
    }

    /// <summary>Replays the recorded game on its level, instead of starting a new one.</summary>
    /// <param name="attempt">Number of the attempt, as printed by the bots, for files with several.</param>
    static void ShowRecord(string file, int attempt)
    {
        try
        {
            TestSwitches.Current.testLevelURL = BatchAutoplayRecord.Read(file).LevelName;
            (GameRecords.Controller.ReplayFile, GameRecords.Controller.ReplayRecordId) = (file, attempt);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException or InvalidDataException)
        {
            Log.Error($"'{file}' is not a recorded game: {failure.Message}");
        }
    }

    static async Task Do(string line)
    {
        if (Template == null) Log.Error("This build does not contain the testers' tools");
        else if (await CheatCommands.Run(line) is { } mistake) Log.Error(mistake);
    }

    static void SavePicture()
    {
        string folder = Path.Combine(Engine.Current.Application.DataFolder, "pictures");
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, $"{TimeProvider.System.GetLocalNow().ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture)}.png");
        Engine.Current.Application.SavePicture(file);
        Log.Info($"Saved the picture to {file}");
    }

    async Task RunCheckConnectionLogic()
    {
        using var check = new LastOnlineCheck();
        ShowConnection(false);
        while (Exists)
        {
            ShowConnection(await check.Ask(SystemController.User.statisticData.userId));
            await Wait.Seconds(SecondsBetweenChecks);
        }
    }

    void ShowConnection(bool isConnected)
    {
        _connection.ActiveSelf = isConnected;
        _noConnection.ActiveSelf = !isConnected;
    }

    void CheatOn()
    {
        if (_window == null)
            _window = SystemController.ResourceManager.InstantiatePrefabByName<CheatWindowController>("CheatWindow", ResourceGroup.cheat, Node);
        else _window.Node.ActiveSelf = !_window.Node.ActiveSelf;
    }
}
