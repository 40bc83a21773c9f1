namespace core;

/// <summary>The texts of terms that stand in records, in the player's language.</summary>
public static class LocalizationManager
{
    /// <summary>The name of the language, such as "English".</summary>
    public static string CurrentLanguage => BaseController.SystemController.LocaleController.CurrentLanguage;

    public static string GetTranslation(string term) => BaseController.SystemController.LocaleController.GetTranslation(term);
}
