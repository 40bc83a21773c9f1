/*
 * Has the scripts of a content folder read just for the mistakes that this uncovers, and passes
 * those on to the report.
 */
using System.Numerics;
using builder.sprites;
using engine.draw;
using engine.templates;

namespace builder;

/// <summary>Checks characters and animations for mistakes. The game reads them as they are written.</summary>
static class ScriptStep
{
    public static void Check(string content, IEnumerable<SpriteRecipe> recipes, Report report)
    {
        var names = recipes.Select(static recipe => recipe.Name).ToHashSet();
        var values = new ValueParser();
        // Null for a name without a recipe; a known name gets a sprite with a plain white texture,
        // because no pictures are loaded for this check.
        values.Add(name => names.Contains(name) ? Sprite(name) : null);
        new Scripts(new TemplateFolder(content), values, mistakes =>
        {
            foreach (var mistake in mistakes) report.Add(mistake.File, mistake.Line, mistake.Text);
        }).ReadAll();
    }

    static Sprite Sprite(string name) => new() { Name = name, Texture = Texture.White, Pixels = default, Size = Vector2.One, Covered = default };
}
