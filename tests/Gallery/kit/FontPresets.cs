/*
 * Reads the direct "letters" children of each style file's root, looks up the material for each
 * name, and hands them all to the generator beside it.
 */
using System.Xml.Linq;
using engine;
using engine.scene;
using spares.texts;

namespace gallery.kit;

/// <summary>Shows every look of letters that the styles define.</summary>
sealed class FontPresets : Component
{
    protected override void OnFirstFrame() => Node.Require<AllFonts>().Generate(
        Directory.GetFiles("content/styles", "*.xml").SelectMany(static file => XElement.Load(file).Elements("letters"))
            .Select(static letters => Engine.Current.Texts.FindMaterial(letters.Attribute("name")!.Value)!));
}
