using engine;
using model.config;
using samples;

namespace tests;

/// <summary>
/// Every view in the gallery opens in a running game, moves for a while and closes again, without any logged errors. The parts run in parallel.
/// </summary>
public abstract class SampleTests
{
    /// <summary>Number of frames.</summary>
    const int TimeToMove = 180, TimeToClose = 120, TimeOfPiece = 30;

    /// <summary>Number of parts with about the same number of views.</summary>
    const int Parts = 7;

    static readonly string Root = FindRoot();

    static readonly HashSet<string> Views =
        [
            .. new[] { "content/views", "tests/Gallery/views/spares" }
                .SelectMany(static folder => Directory.GetFiles(Path.Combine(Root, folder), "*.xml", SearchOption.AllDirectories))
                .Select(static file => Path.GetFileNameWithoutExtension(file)),
        ];

    /// <summary>Views that the game could open by name, and their variants.</summary>
    static readonly string[] Opened =
        [
            .. Enum.GetNames<Scene>().Concat(Enum.GetNames<Window>()).Concat(Enum.GetNames<UiPanel>()).Where(Views.Contains)
                .Union(Samples.Openers.Keys).Order(StringComparer.Ordinal),
        ];

    public static TheoryData<string> Choose(int part) => [.. Opened.Where((_, index) => index % Parts == part)];

    protected static void OpenAndClose(string name)
    {
        using var game = new StartedGame();
        SampleGame.Show(name);
        game.StepUntil(static () => !SampleGame.IsOpening);
        // Some need more time.
        if (FindView(name) is { } view) game.StepUntil(() => game.Engine.Root.Find(view) != null);
        game.Step(TimeToMove);
        SampleGame.HideAll(name);
        game.Step(TimeToClose);
        game.Quit();
        AssertNoErrors(game);
    }

    static void AssertNoErrors(SteppedGame game)
    {
        string errors = string.Join('\n', game.LogLines.Where(static line => line.StartsWith(nameof(LogLevel.Error))));
        Assert.True(errors == "", errors);
    }

    /// <summary>Returns the view. The name of a variant starts with the view's name.</summary>
    static string? FindView(string name) => Views.Where(name.StartsWith).MaxBy(static view => view.Length);

    static string FindRoot()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Quillmere.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    /// <summary>Uses the complete content, which is found from the project's root.</summary>
    sealed class StartedGame : SteppedGame
    {
        public StartedGame() : base(folder: null)
        {
            Directory.SetCurrentDirectory(Root);
            // Otherwise frames run while the player's state is being saved, and the view has gone before the next window opens.
            Engine.Stage();
            SampleGame.Start(Engine, new GalleryContent());
        }
    }

    public sealed class Part0 : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 0)]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class Part1 : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 1)]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class Part2 : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 2)]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class Part3 : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 3)]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class Part4 : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 4)]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class Part5 : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 5)]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class Part6 : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 6)]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class Pieces : SampleTests
    {
        [Fact]
        public void All_other_views_can_be_shown_alone()
        {
            using var game = new StartedGame();
            foreach (string view in Views.Except(Opened).Order(StringComparer.Ordinal))
            {
                SampleGame.Show(view);
                game.Step(TimeOfPiece);
                SampleGame.HideAll(view);
                game.Step();
            }
            AssertNoErrors(game);
        }
    }
}
