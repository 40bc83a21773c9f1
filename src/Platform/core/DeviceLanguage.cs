using engine;

namespace core;

/// <summary>The language of the player's computer, which the game need not have.</summary>
public static class DeviceLanguage
{
    /// <summary>The name in the statistics and the log; "Unknown" for languages that the servers do not know.</summary>
    public static string Name => Engine.Current.Application.SystemLanguage switch
    {
        "af" => "Afrikaans", "ar" => "Arabic", "be" => "Belarusian", "bg" => "Bulgarian", "ca" => "Catalan", "cs" => "Czech", "da" => "Danish",
        "de" => "German", "el" => "Greek", "en" => "English", "es" => "Spanish", "et" => "Estonian", "eu" => "Basque", "fi" => "Finnish",
        "fo" => "Faroese", "fr" => "French", "he" or "iw" => "Hebrew", "hi" => "Hindi", "hu" => "Hungarian", "id" or "in" => "Indonesian",
        "is" => "Icelandic", "it" => "Italian", "ja" => "Japanese", "ko" => "Korean", "lt" => "Lithuanian", "lv" => "Latvian",
        "nb" or "nn" or "no" => "Norwegian", "nl" => "Dutch", "pl" => "Polish", "pt" => "Portuguese", "ro" => "Romanian", "ru" => "Russian",
        "bs" or "hr" or "sh" or "sr" => "SerboCroatian", "sk" => "Slovak", "sl" => "Slovenian", "sv" => "Swedish", "th" => "Thai", "tr" => "Turkish",
        "uk" => "Ukrainian", "vi" => "Vietnamese", "zh" => "Chinese", _ => "Unknown",
    };
}
