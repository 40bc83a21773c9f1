using core;
using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace gallery.pages;

/// <summary>
/// A board that plays itself: <c>./gallery board cake</c> shows a level of <c>content/levels/showcase</c> or
/// <c>tests/Gallery/levels</c>, by default one with everything.
/// </summary>
static class BoardPage
{
    public static void Build(Node page) =>
        Open(page, Engine.Current.Application.Arguments is [_, var level, ..] ? level : "everything", static () => new BoardPlayer());

    public static void Open(Node page, string level, Func<BoardPlayer> createPlayer)
    {
        CoreApplication.Start(Engine.Current, GameViews.Content);
        page.Add(new Starter { Level = ReadLevel(level), CreatePlayer = createPlayer });
    }

    static LevelData ReadLevel(string name)
    {
        string file = new[] { "tests/Gallery/levels", "content/levels/showcase", "content/levels" }
            .Select(folder => Path.Combine(folder, name + ".level")).First(File.Exists);
        var (json, mistakes) = LevelText.Compile(File.ReadAllText(file), withTutorial: false);
        foreach (var (line, text) in mistakes) Log.Error($"{file}:{line}: {text}");
        return LevelFile.Read(json, name);
    }

    /// <summary>The game's controllers are there from the second frame on.</summary>
    sealed class Starter : Component
    {
        public required LevelData Level { get; init; }
        public required Func<BoardPlayer> CreatePlayer { get; init; }

        protected override void OnUpdate()
        {
            if (BaseController.SystemController?.ResourceManager is not { } resources) return;
            Enabled = false;
            resources.Initialize();
            Engine.Current.Renderer.MainCamera!.Node.Destroy();
            var camera = BaseController.SystemController.CameraManager.MainCamera;
            camera.HalfHeight = BoardPlayer.CameraSize;
            camera.Background = Color.Parse("#4f86c2");
            Node.Add(CreatePlayer()).Start(Level);
        }
    }
}
