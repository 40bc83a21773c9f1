using System.Globalization;
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using samples;

namespace gallery.pages;

/// <summary>
/// Lets a bot win the first level of a new player, and records its actions as a script for the game: <c>./gallery record FILE --script /dev/null</c>.
/// </summary>
static class RecordPage
{
    public static void Build(Node page)
    {
        var engine = Engine.Current;
        string folder = Directory.CreateTempSubdirectory("quillmere-record").FullName;
        engine.Application.DataFolder = folder;
        page.Add(new Recorder { File = engine.Application.Arguments[1] });
        engine.Root.Find("Camera")?.Destroy();
        CoreApplication.Start(engine, new BuiltContent("content")).Play();
    }

    sealed class Recorder : Component
    {
        /// <summary>Elements that are visible when the player has to accept the terms, when the board is ready, and when the level is won.</summary>
        const string Policy = "acceptButton", Board = "movesCounter", Win = "fakeContinueButton";

        readonly List<string> _lines =
        [
            "# A new player wins the first level. ./gallery record rewrites this file, for example when the level has changed.",
            $"when {Policy}", $"1 tap {Policy}", $"when {Board}",
        ];

        long _start;

        public required string File { get; init; }

        protected override void OnFirstFrame()
        {
            var bot = Node.Add(new LevelBot { Rest = 6 });
            bot.Moved += (from, to) => _lines.Add($"{Engine.Current.Clock.Frame - _start}f drag {Describe(from)} {Describe(to)} 0.03");
        }

        protected override void OnUpdate()
        {
            var root = Engine.Current.Root;
            if (_start == 0 && root.FindActive(Policy) is { } policy) policy.Require<engine.ui.controls.Button>().Clicked.Invoke();
            if (_start == 0 && root.FindActive(Board) != null) _start = Engine.Current.Clock.Frame;
            if (root.FindActive(Win) == null) return;
            System.IO.File.WriteAllLines(File, [.. _lines, $"when {Win}", "1 quit"]);
            Engine.Current.Application.Quit().Forget();
        }

        static string Describe(Vector2 place) => string.Create(CultureInfo.InvariantCulture, $"{place.X:0} {Screen.Height - place.Y:0}");
    }
}
