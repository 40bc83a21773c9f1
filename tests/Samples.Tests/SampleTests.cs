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

    static readonly string Root = FindRoot();

    static readonly HashSet<string> Views =
        [
            .. Directory.GetFiles(Path.Combine(Root, "content/views"), "*.xml", SearchOption.AllDirectories)
                .Select(static file => Path.GetFileNameWithoutExtension(file)),
        ];

    /// <summary>Views that the game opens by name, and their variants.</summary>
    static readonly string[] Opened =
        [
            .. Enum.GetNames<Scene>().Concat(Enum.GetNames<Window>()).Concat(Enum.GetNames<UiPanel>()).Where(Views.Contains)
                .Union(Samples.Openers.Keys).Order(StringComparer.Ordinal),
        ];

    /// <summary>Returns the views whose names start with these letters.</summary>
    public static TheoryData<string> Choose(char first, char last) => [.. Opened.Where(name => name[0] >= first && name[0] <= last)];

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
            SampleGame.Start(Engine, new BuiltContent("content"));
        }
    }

    public sealed class FromA : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 'A', 'B')]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class FromC : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 'C', 'C')]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class FromD : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 'D', 'G')]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class FromH : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 'H', 'M')]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class FromN : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 'N', 'R')]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class FromS : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 'S', 'S')]
        public void A_view_opens_moves_and_closes(string name) => OpenAndClose(name);
    }

    public sealed class FromT : SampleTests
    {
        [Theory, MemberData(nameof(Choose), 'T', 'z')]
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
