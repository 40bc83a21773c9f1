using System.Globalization;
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
/// The testers' button, which lies over everything. It comes with <c>./play -cheats</c>, and only where the content has its views: builds
/// for players leave them out.
/// </summary>
public sealed class CheatCanvasController : BaseViewCoreController
{
    /// <summary>The command line option that brings the tools.</summary>
    public const string Option = "-cheats";

    /// <summary>The one that shows a recorded game.</summary>
    const string ReplayOption = "-replay";

    [Bound] Button _button;
    CheatWindowController? _window;

    static CheatCanvasController? Template => SystemController.ResourceManager.GetPrefabByName<CheatCanvasController>("CheatCanvas", ResourceGroup.cheat);

    /// <summary>Scripts bring their own way in, so that they show the game as it is.</summary>
    public static void ListenToScripts() => Engine.Current.Application.DoAsked = static line => Do(line).Forget();

    /// <summary>Before the game starts, in builds that have the tools: from now on games are recorded.</summary>
    public static void Prepare()
    {
        var arguments = Engine.Current.Application.Arguments;
        string[] replay = [.. arguments.SkipWhile(static argument => argument != ReplayOption).Skip(1).Take(2)];
        string? record = replay.FirstOrDefault();
        if (record == null && !arguments.Contains(Option)) return;
        TestSwitches.Current.IsTestBuild = true;
        if (record != null) ShowRecord(record, int.TryParse(replay.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out int attempt) ? attempt : 0);
    }

    public static void Create(Node place)
    {
        if (!Engine.Current.Application.Arguments.Contains(Option) || Template is not { } canvas) return;
        canvas.Node.Clone(place);
    }

    protected override void OnCreate() => _button.Clicked.Add(CheatOn);

    protected override void OnUpdate()
    {
        if (Engine.Current.Input.WasPressed(Key.Grave)) CheatOn();
        if (Engine.Current.Input.IsHeld(Key.Control) && Engine.Current.Input.WasPressed(Key.W)) SavePicture();
    }

    /// <summary>The recorded game is shown on its level, in place of a new one.</summary>
    /// <param name="attempt">Which one of a file of the bots, by the number that they print.</param>
    static void ShowRecord(string file, int attempt)
    {
        try
        {
            TestSwitches.Current.testLevelURL = BatchAutoplayRecord.Read(file).LevelName;
            (GameRecords.Controller.ReplayFile, GameRecords.Controller.ReplayRecordId) = (file, attempt);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException or InvalidDataException)
        {
            Log.Error($"'{file}' is no recorded game: {failure.Message}");
        }
    }

    static async Task Do(string line)
    {
        if (Template == null) Log.Error("This game has no testers' tools");
        else if (await CheatCommands.Run(line) is { } mistake) Log.Error(mistake);
    }

    static void SavePicture()
    {
        string folder = Path.Combine(Engine.Current.Application.DataFolder, "pictures");
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, $"{TimeProvider.System.GetLocalNow().ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture)}.png");
        Engine.Current.Application.SavePicture(file);
        Log.Info($"The picture lies in {file}");
    }

    void CheatOn()
    {
        if (_window == null)
            _window = SystemController.ResourceManager.InstantiatePrefabByName<CheatWindowController>("CheatWindow", ResourceGroup.cheat, Node);
        else _window.Node.ActiveSelf = !_window.Node.ActiveSelf;
    }
}
