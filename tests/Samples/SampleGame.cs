using System.Runtime.CompilerServices;
using core;
using engine;
using engine.scene;
using engine.tasks;
using model.config;

namespace samples;

/// <summary>A started game of a sample player, in which any view can be opened.</summary>
public static class SampleGame
{
    const int Patience = 60 * 60;

    static readonly PerGame<GalleryContent> Content = new(static () => null!);
    static readonly PerGame<Task> Opening = new(static () => Task.CompletedTask);

    static ISystemController Game => BaseController.SystemController;

    /// <summary>Whether the data for the view is still being requested from the servers.</summary>
    public static bool IsOpening => !Opening.Value.IsCompleted;

    /// <summary>Starts the game in the world. The data folder must be empty.</summary>
    public static void Start(Engine engine, GalleryContent content)
    {
        (Content.Value, Opening.Value) = (content, Task.CompletedTask);
        SavePlayer(engine.Application.DataFolder);
        engine.Preferences.Set(AcceptPolicysWindowController.AcceptPolicy, "Accept");
        CoreApplication.Start(engine, content).Play();
        engine.Step();
        StepUntil(static () => Game.ViewManager.CurrentScene != Scene.NONE && !Game.LoaderController.IsShowed);
    }

    /// <summary>Copies the sample player to this data folder, including active events.</summary>
    public static void SavePlayer(string folder)
    {
        string player = File.ReadAllText("tests/Samples/player.json")
            .Replace("\"in 40 hours\"", $"{DateTimeOffset.UtcNow.AddHours(40).ToUnixTimeMilliseconds()}");
        File.WriteAllText(Path.Combine(folder, "qm_state.json"), player);
    }

    /// <summary>Runs the game before the first visible frame.</summary>
    public static void StepUntil(Func<bool> condition)
    {
        Engine.Current.Renderer.DrawsFrames = false;
        for (int i = 0; i < Patience && !condition(); i++) Engine.Current.Step();
        Engine.Current.Renderer.DrawsFrames = true;
    }

    /// <summary>Opens a view like the game does, with sample data.</summary>
    public static void Show(string view)
    {
        if (Samples.Openers.TryGetValue(view, out var open)) open(Game);
        else if (Enum.TryParse(view, out Scene scene)) Game.ViewManager.SwitchScene(scene);
        else if (Enum.TryParse(view, out Window window)) Game.ViewManager.Show(window);
        else if (Enum.TryParse(view, out UiPanel panel)) Game.ViewManager.Show(panel);
        else Create(view, Engine.Current.Root.Find("MainCanvas")!);
    }

    /// <summary>Closes everything that is open.</summary>
    public static void HideAll(string view)
    {
        foreach (var window in Enum.GetValues<Window>()) Game.ViewManager.Hide(window);
        foreach (var panel in Enum.GetValues<UiPanel>()) Game.ViewManager.Hide(panel, instant: true);
        Engine.Current.Root.Find(view)?.Destroy();
    }

    internal static void Follow(this Task opening, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        (Opening.Value = opening).Forget(file, line);

    /// <summary>Creates an instance of a view that the game does not open by name.</summary>
    internal static Node Create(string view, Node parent) => Content.Value.Templates.Create(view, parent)!;
}
