using content;
using core;
using engine;
using model.user;

namespace start;

/// <summary>Chooses the language: the player's, or else the computer's, or else English.</summary>
sealed class PlayerLanguage(LocaleController locale)
{
    /// <summary>Uses the language of the last run for the first texts, or the computer's in the first run.</summary>
    public async Task Restore()
    {
        string last = Engine.Current.Preferences.GetText(UserData.LanguagePrefName);
        string name = locale.GetLanguageCode(last) != null ? last : locale.GetLanguageByCode(Engine.Current.Application.SystemLanguage) ?? "";
        if (locale.GetLanguageCode(name) is { } code && await locale.LoadLanguageAsync(code)) locale.CurrentLanguage = name;
    }

    public async Task Choose(UserData user)
    {
        Log.Info($"System language: {DeviceLanguage.Name}");
        string wanted = user.CurrentLanguage ?? locale.GetLanguageByCode(Engine.Current.Application.SystemLanguage) ?? "";
        var (name, code) = locale.GetLanguageCode(wanted) is { } known ? (wanted, known) : ("English", "en");
        if (!await locale.LoadLanguageAsync(code)) return;
        locale.CurrentLanguage = name;
        user.CurrentLanguage = name;
        Engine.Current.Preferences.Set(UserData.LanguagePrefName, name);
    }

    /// <summary>Replaces texts of an older release by those of this one, or else downloads newer ones.</summary>
    public Task Update(UserData user)
    {
        locale.CheckState();
        // A new installation has the newest texts.
        if (user.raw) return Task.CompletedTask;
        if (user.languagesData.LocaleVersion == VersionOrigin.GetReleaseVersion()) return locale.UpdateLocale();
        locale.AfterGameUpdate();
        return Task.CompletedTask;
    }
}
