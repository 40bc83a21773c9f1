using content;
using core;
using engine;
using model.user;

namespace start;

/// <summary>Chooses the language: the player's, else the computer's, else English.</summary>
sealed class PlayerLanguage(LocaleController locale)
{
    /// <summary>So that even the first texts are in the language of the last run, or at the very first in the computer's.</summary>
    public async Task Restore()
    {
        string last = Engine.Current.Preferences.GetText(UserData.LanguagePrefName);
        string name = locale.GetLanguageCode(last) != null ? last : locale.GetLanguageByCode(Engine.Current.Application.SystemLanguage) ?? "";
        if (locale.GetLanguageCode(name) is { } code && await locale.LoadLanguageAsync(code)) locale.CurrentLanguage = name;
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

    /// <summary>Texts of an older release give way to those that came with the game; otherwise newer ones are fetched.</summary>
    public Task Update(UserData user)
    {
        locale.CheckState();
        // A player who has just installed the game has its newest texts.
        if (user.raw) return Task.CompletedTask;
        if (user.languagesData.LocaleVersion == VersionOrigin.GetReleaseVersion()) return locale.UpdateLocale();
        locale.AfterGameUpdate();
        return Task.CompletedTask;
    }
}
