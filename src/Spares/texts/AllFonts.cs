using engine;
using engine.scene;
using engine.text;

namespace spares.texts;

/// <summary>Shows looks of letters next to each other, and logs their colours.</summary>
public sealed class AllFonts : Component
{
    /// <summary>Copied for each look. Its text "name" has that look, and its text "colors" describes it.</summary>
    [Bound] Node _textReference;

    [Bound] Node _container;

    public void Generate(IEnumerable<TextMaterial> presets)
    {
        _container.DestroyChildren();
        var report = new List<string>();
        foreach (var preset in presets)
        {
            string colors = $"face: {Describe(preset.Face ?? Color.White)}\noutline: {Describe(preset.Outline)}";
            var sample = _textReference.Clone(_container);
            (sample.Name, sample.ActiveSelf) = (preset.Name, true);
            var name = sample.Find("name")!.Require<Label>();
            (name.Material, name.Text) = (preset, preset.Name);
            sample.Find("colors")!.Require<Label>().Text = colors;
            report.Add($"{preset.Name}\n{colors}\n");
        }
        Log.Info(string.Join('\n', report));
    }

    static string Describe(Color color)
    {
        uint bytes = color.Pack();
        return FormattableString.Invariant($"rgb({bytes & 255},{bytes >> 8 & 255},{bytes >> 16 & 255}) a({(bytes >> 24) / 255f:0.##})");
    }
}
