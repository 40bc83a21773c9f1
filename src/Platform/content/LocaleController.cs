using core;
using model.config;
using Newtonsoft.Json;
using System.Text;

namespace content;

/// <summary>Finds texts in the player's language, or in English if they are missing there.</summary>
public sealed partial class LocaleController : BaseController
{
    const string English = "en";

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("locale_logger");
    readonly Dictionary<string, Dictionary<string, string>> _texts = [];

    public event Action? LanguageChanged;

    /// <summary>The available languages.</summary>
    public IReadOnlyList<LanguageData> LanguagesData => field ??=
        SystemController.ResourceManager.GetAssetByName<string>("languages", ResourceGroup.configs) is { } json
            ? JsonConvert.DeserializeObject<LanguageData[]>(json)!
            : [new LanguageData { Code = English, Name = "English" }];

    /// <summary>The name of the language, such as "English".</summary>
    public string CurrentLanguage
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            CurrentLanguageCode = GetLanguageCode(value) ?? English;
            LanguageChanged?.Invoke();
        }
    } = "English";

    public string CurrentLanguageCode { get; private set; } = English;

    public string? GetLanguageCode(string name) => LanguagesData.FirstOrDefault(language => language.Name == name)?.Code;
    public string? GetLanguageByCode(string code) => LanguagesData.FirstOrDefault(language => language.Code == code)?.Name;

    /// <summary>Returns false if there are no texts in that language.</summary>
    public Task<bool> LoadLanguageAsync(string code) => Task.FromResult(GetTexts(code).Count > 0);

    /// <summary>Returns an empty text for an unknown term, and logs it.</summary>
    public string GetTranslation(string term)
    {
        if (!TryGetTranslation(term, out string text)) _logger.LogWarn($"Problem with translation term {term}");
        return text;
    }

    /// <summary>Returns false for an unknown term, without logging it.</summary>
    public bool TryGetTranslation(string term, out string text)
    {
        text = Find(CurrentLanguageCode, term);
        if (text == "") text = Find(English, term);
        return text != "" || GetTexts(English).ContainsKey(term);
    }

    string Find(string code, string term) => GetTexts(code).GetValueOrDefault(term, "");

    Dictionary<string, string> GetTexts(string code)
    {
        if (_texts.TryGetValue(code, out var known)) return known;
        var texts = Read(code);
        // If reading failed, another attempt may succeed.
        if (texts.Count > 0) _texts[code] = texts;
        return texts;
    }

    /// <summary>Downloaded texts have priority. Missing ones are taken from those that came with the game.</summary>
    Dictionary<string, string> Read(string code)
    {
        var texts = Read(code, () => SystemController.ResourceManager.GetAssetByName<byte[]>(code, ResourceGroup.configs));
        foreach (var (term, text) in Read(code, () => LanguageFiles.Read(code)).Where(static one => one.Value != ""))
        {
            string builtIn = texts.TryGetValue(term, out string? known) || code == English ? known ?? "" : Find(English, term);
            if (builtIn == "" || CountGaps(text) <= CountGaps(builtIn)) texts[term] = text;
            else _logger.LogError($"The new text of {term} in the language {code} is left out, since the game cannot fill its gaps: {text}");
        }
        return texts;
    }

    /// <summary>Returns how many values a text such as "{0} of {1}" needs. A text with braces in other places can never be filled.</summary>
    static int CountGaps(string text)
    {
        try
        {
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return int.MaxValue;
        }
    }

    Dictionary<string, string> Read(string code, Func<byte[]?> getPack)
    {
        try
        {
            return getPack() is { } pack ? LanguageFiles.GetTexts(pack) : [];
        }
        catch (Exception failure)
        {
            _logger.LogError($"The texts in the language {code} cannot be read: {failure.Message}");
            return [];
        }
    }
}
