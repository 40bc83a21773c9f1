/*
 * Fills a view made from a template with sample controls and keeps it up to date while its file is
 * edited. Build registers the component assembly and the sprite lookup before creating the view,
 * and recreates the view when the templates report a reload. OnFirstFrame then fills the new
 * view's list and marbles.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.templates;
using engine.ui;
using engine.ui.controls;

namespace gallery.pages;

/// <summary>Buttons, toggles, a slider, a scroll view and a list of 10,000 rows, from a view file.</summary>
sealed class ControlsPage : Component
{
    static readonly string[] Hues = ["green", "blue", "pink", "violet", "orange"];

    [Bound] ListView _rows;
    [Bound] Node _marbles;

    public static void Build(Node page)
    {
        var templates = new Templates(new TemplateFolder("content", "tests/Gallery"));
        templates.Components.Add(typeof(ControlsPage).Assembly);
        templates.Values.Add(DrawnKit.Find);
        page.Add<Canvas>().Camera = Engine.Current.Renderer.MainCamera;
        templates.Create("ControlsPage", page);
        templates.Reloaded += () =>
        {
            page.DestroyChildren();
            templates.Create("ControlsPage", page);
        };
        Engine.Current.AfterUpdates += () =>
        {
            // Looks for changes on every 60th frame rather than on each one.
            if (Engine.Current.Clock.Frame % 60 == 0) templates.Refresh();
        };
    }

    protected override void OnFirstFrame()
    {
        // Colours repeat every five rows and bar lengths every hundred: row 250 is green with a
        // share of 0.5.
        _rows.Show<ControlsRow>(10_000, static (row, index) => row.Show(Hues[index % Hues.Length], index % 100 / 100f));
        for (int i = 0; i < 20; i++)
            new Node("marble", _marbles) { SizeDelta = new Vector2(150) }.Add(new Image { Sprite = DrawnKit.Find($"marble-{Hues[i % Hues.Length]}") });
    }
}
