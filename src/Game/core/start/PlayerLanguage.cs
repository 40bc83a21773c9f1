using content;
using engine;
using model.user;

namespace core.start;

/// <summary>Chooses the language: the player's, else the computer's, else English.</summary>
sealed class PlayerLanguage(LocaleController locale)
{
    /// <summary>So that even the first texts are in the language of the last run.</summary>
    public async Task Restore()
    {
        string last = Engine.Current.Preferences.GetText(UserData.LanguagePrefName);
        if (locale.GetLanguageCode(last) is { } code && await locale.LoadLanguageAsync(code)) locale.CurrentLanguage = last;
    }

    public async Task Choose(UserData user)
    {
        string wanted = user.CurrentLanguage ?? locale.GetLanguageByCode(Engine.Current.Application.SystemLanguage) ?? "";
        var (name, code) = locale.GetLanguageCode(wanted) is { } known ? (wanted, known) : ("English", "en");
        if (!await locale.LoadLanguageAsync(code)) return;
        locale.CurrentLanguage = name;
        user.CurrentLanguage = name;
        Engine.Current.Preferences.Set(UserData.LanguagePrefName, name);
    }
}
