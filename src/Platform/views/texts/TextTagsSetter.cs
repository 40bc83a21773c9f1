using System.Globalization;
using System.Text.RegularExpressions;
using core;
using engine.text;
using model.user;

namespace views.texts;

/// <summary>
/// Gives words in translated texts another look. Translators put numbered places around them, "{0}three stars{1}", which become
/// opening and closing tags. What has no number that is asked for stays as it is written.
/// </summary>
public static partial class TextTagsSetter
{
    public const string OnlyMaterialCloseTags = "</font>";

    /// <summary>Also ends what keeps the words in one line.</summary>
    public const string MaterialCloseTags = "</font></nobr>";

    const string FontAsset = "Title";

    public static string GetOnlyMaterialOpenTags(string material) => $"<font=\"{FontAsset}\" material=\"{material}\">";

    /// <summary>Also keeps the words in one line.</summary>
    public static string GetMaterialOpenTags(string material) => $"<nobr>{GetOnlyMaterialOpenTags(material)}";

    /// <summary>The words between {0} and {1}, and those between {2} and {3} where there is a second material. Each keeps to one line.</summary>
    public static string GetFormattedMaterialText(string text, params ReadOnlySpan<string> materials)
    {
        for (int i = 0; i < materials.Length; i++)
        {
            text = Fill(text, 2 * i, GetMaterialOpenTags(materials[i]));
            text = Fill(text, 2 * i + 1, MaterialCloseTags);
        }
        return text;
    }

    /// <summary>The words between {0} and {1}, over as many lines as they need.</summary>
    public static string GetOnlyFormattedMaterialText(string text, string material) => GetLoopOnlyFormattedMaterialText(text, material, 1);

    /// <summary>The words between {0} and {1} in so many percent of the size of the others.</summary>
    public static string GetFormatterSizeText(string text, int size) =>
        Fill(Fill(text, 0, $"<size={size.ToString(CultureInfo.InvariantCulture)}%>"), 1, "</size>");

    public static void FormatMaterial(Label text, string material) => text.Text = GetFormattedMaterialText(text.Text, material);

    /// <summary>Every pair of places up to that number.</summary>
    public static string GetLoopOnlyFormattedMaterialText(string text, string material, int max)
    {
        for (int i = 0; i <= max; i++) text = Fill(text, i, i % 2 == 0 ? GetOnlyMaterialOpenTags(material) : OnlyMaterialCloseTags);
        return text;
    }

    /// <summary>The highest number of a place in the text; 0 when there is none.</summary>
    public static int FindMax(string text) =>
        Places().Matches(text).Select(static place => int.Parse(place.Groups[1].ValueSpan, CultureInfo.InvariantCulture)).DefaultIfEmpty().Max();

    /// <summary>Sets off all marked words, and the player's name, which stands where the text has "[0]".</summary>
    public static string FindTags(string text, UserData user)
    {
        string name = GetOnlyMaterialOpenTags(MaterialNames.MaterialDarkGreen) + RichText.Literal(OwnName.Of(user.userProfile)) + OnlyMaterialCloseTags;
        return GetLoopOnlyFormattedMaterialText(text, MaterialNames.MaterialDarkGreen, FindMax(text)).Replace("[0]", name, StringComparison.Ordinal);
    }

    static string Fill(string text, int place, string tag) =>
        text.Replace($"{{{place.ToString(CultureInfo.InvariantCulture)}}}", tag, StringComparison.Ordinal);

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex Places();
}
