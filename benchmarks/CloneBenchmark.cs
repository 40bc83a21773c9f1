/*
 * Times how long a template takes to become nodes, and how long those nodes take to go away. Run
 * registers the in-memory source Cell, whose markup names CellPresenter as its class. Each of the
 * 20 rounds creates 1000 copies below a fresh parent, then destroys that parent.
 */
using engine;
using engine.draw;
using engine.scene;
using engine.templates;
using engine.ui.controls;

namespace bench;

/// <summary>Measures how fast a small view is cloned: a cell with a frame, an icon, a badge and a button, bound to its presenter.</summary>
static class CloneBenchmark
{
    const int Instances = 1000, Rounds = 20;

    public static void Run()
    {
        using var engine = new Engine();
        var templates = new Templates(new Cell());
        templates.Components.Add(typeof(CloneBenchmark).Assembly);
        // The result is dropped: the call only moves the first lookup out of the timed rounds.
        templates.Find("Cell");
        Samples create = new(), destroy = new();
        for (int round = 0; round < Rounds; round++)
        {
            var parent = new Node("Parent", engine.Root);
            create.Time(() =>
            {
                for (int i = 0; i < Instances; i++) templates.Create("Cell", parent);
            });
            parent.Destroy();
            // Covers what the engine does in the step after Destroy, not the Destroy call itself.
            destroy.Time(() => engine.Step());
        }
        Figures.Print($"{Instances} templates of 5 elements", create.Median, "ms", "at most 50");
        Figures.Print("slowest round", create.At(1), "ms");
        Figures.Print("destroyed again", destroy.Median, "ms");
    }

    sealed class Cell : ITemplateSource
    {
        const string Text = """
            <box class="CellPresenter" size="200x240">
              <box name="frame" margin="0" color="#fff4d8" />
              <box name="icon" size="120x120" pos="0,30" color="#ff8040" />
              <box name="badge" size="60x60" anchor="top right" color="#40a0ff" alpha="0.5" />
              <button name="button" size="160x60" anchor="bottom" pos="0,40" color="#60c040" />
            </box>
            """;

        public IEnumerable<string> Names => ["Cell"];
        public IEnumerable<TemplateFile> Styles => [];
        public TemplateFile Find(string name) => new("Cell.xml", Text);
    }

    sealed class CellPresenter : Component
    {
        /// <summary>
        /// The names match those in the markup apart from the underscore. They must be bound before
        /// OnCreate, which already uses them.
        /// </summary>
        [Bound] Image _frame, _icon, _badge;
        [Bound] Button _button;
        [Bound] int _count = 1;

        protected override void OnCreate()
        {
            _button.Clicked.Add(() => _count++);
            _icon.Enabled = _frame.Enabled && _badge.Enabled;
        }
    }
}
