using System.Globalization;
using System.Text.RegularExpressions;
using core;
using engine.text;
using model.user;

namespace views.texts;

/// <summary>
/// Emphasises words in translated texts. Translators mark them with numbered placeholders, "{0}three stars{1}", which are replaced by opening and
/// closing tags. Other placeholders stay unchanged.
/// </summary>
public static partial class TextTagsSetter
{
    public const string OnlyMaterialCloseTags = "</font>";

    /// <summary>Also ends the part that must not be wrapped.</summary>
    public const string MaterialCloseTags = "</font></nobr>";

    const string FontAsset = "Title";

    public static string GetOnlyMaterialOpenTags(string material) => $"<font=\"{FontAsset}\" material=\"{material}\">";

    /// <summary>Also prevents the words from being wrapped.</summary>
    public static string GetMaterialOpenTags(string material) => $"<nobr>{GetOnlyMaterialOpenTags(material)}";

    /// <summary>Formats the words between {0} and {1}, and with a second material those between {2} and {3}. None of them are wrapped.</summary>
    public static string GetFormattedMaterialText(string text, params ReadOnlySpan<string> materials)
    {
        for (int i = 0; i < materials.Length; i++)
        {
            text = Fill(text, 2 * i, GetMaterialOpenTags(materials[i]));
            text = Fill(text, 2 * i + 1, MaterialCloseTags);
        }
        return text;
    }

    /// <summary>Formats the words between {0} and {1}, which may be wrapped.</summary>
    public static string GetOnlyFormattedMaterialText(string text, string material) => GetLoopOnlyFormattedMaterialText(text, material, 1);

    /// <summary>Resizes the words between {0} and {1} to a percentage of the normal size.</summary>
    public static string GetFormatterSizeText(string text, int size) =>
        Fill(Fill(text, 0, $"<size={size.ToString(CultureInfo.InvariantCulture)}%>"), 1, "</size>");

    public static void FormatMaterial(Label text, string material) => text.Text = GetFormattedMaterialText(text.Text, material);

    /// <summary>Formats every pair of placeholders up to this number.</summary>
    public static string GetLoopOnlyFormattedMaterialText(string text, string material, int max)
    {
        for (int i = 0; i <= max; i++) text = Fill(text, i, i % 2 == 0 ? GetOnlyMaterialOpenTags(material) : OnlyMaterialCloseTags);
        return text;
    }

    /// <summary>Returns the highest number of a placeholder; 0 if there is none.</summary>
    public static int FindMax(string text) =>
        Places().Matches(text).Select(static place => int.Parse(place.Groups[1].ValueSpan, CultureInfo.InvariantCulture)).DefaultIfEmpty().Max();

    /// <summary>Formats all marked words, and replaces "[0]" by the player's name.</summary>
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
