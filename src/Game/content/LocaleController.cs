using core;
using model.config;

namespace content;

/// <summary>Finds the texts of the game in the player's language.</summary>
public sealed class LocaleController : BaseController
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("locale_logger");

    public LanguageSource LanguageSource { get; set; } = new();

    /// <summary>Its name, such as "English".</summary>
    public string CurrentLanguage { get; set; } = "English";

    /// <summary>The empty text, and a line in the log, for an unknown term.</summary>
    public string GetTranslation(string term)
    {
        if (!TryGetTranslation(term, out string text)) _logger.LogWarn($"Problem with translation term {term}");
        return text;
    }

    /// <summary>For texts that may be terms or stand for themselves.</summary>
    public bool TryGetTranslation(string term, out string text)
    {
        text = "";
        if (!LanguageSource.Dictionary.TryGetValue(term, out var found)) return false;
        int index = LanguageSource.Languages.FindIndex(language => language.Name == CurrentLanguage);
        text = found.Languages.ElementAtOrDefault(index) is { Length: > 0 } own ? own : found.Languages.FirstOrDefault() ?? "";
        return true;
    }
}
