using core;
using engine;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using views;

namespace tools.cheats;

/// <summary>
/// The testers' button, which lies over everything. It comes with <c>./play -cheats</c>, and only where the content has its views: builds
/// for players leave them out.
/// </summary>
public sealed class CheatCanvasController : BaseViewCoreController
{
    /// <summary>Its command line option.</summary>
    public const string Option = "-cheats";

    [Bound] Button _button;
    CheatWindowController? _window;

    static CheatCanvasController? Template => SystemController.ResourceManager.GetPrefabByName<CheatCanvasController>("CheatCanvas", ResourceGroup.cheat);

    /// <summary>Scripts bring their own way in, so that they show the game as it is.</summary>
    public static void ListenToScripts() => Engine.Current.Application.DoAsked = static line => Do(line).Forget();

    public static void Create(Node place)
    {
        if (!Engine.Current.Application.Arguments.Contains(Option) || Template is not { } canvas) return;
        VersionUtility.IsTestBuild = true;
        canvas.Node.Clone(place);
    }

    protected override void OnCreate() => _button.Clicked.Add(CheatOn);

    protected override void OnUpdate()
    {
        if (Engine.Current.Input.WasPressed(Key.Grave)) CheatOn();
    }

    static async Task Do(string line)
    {
        if (Template == null) Log.Error("This game has no testers' tools");
        else if (await CheatCommands.Run(line) is { } mistake) Log.Error(mistake);
    }

    void CheatOn()
    {
        if (_window == null) _window = SystemController.ResourceManager.InstantiatePrefabByName<CheatWindowController>("CheatWindow", ResourceGroup.cheat, Node);
        else _window.Node.ActiveSelf = !_window.Node.ActiveSelf;
    }
}
