using core;
using model.config;
using model.user;
using server;

namespace content;

/// <summary>Newer texts from the server.</summary>
partial class LocaleController
{
    static UserLanguagesData Downloaded => SystemController.User.languagesData;
    static LocaleRequestController Requests => ServerController.RequestController.LocaleRequestController;

    /// <summary>Fetches what is newer than the texts that are here. Without an answer they stay.</summary>
    public async Task UpdateLocale()
    {
        // The server answers for all languages at once.
        if (ContentServer.IsThere && await Requests.HasUpdate(English, Downloaded.LastUpdate)) await UpdateLanguages();
    }

    /// <summary>All that were downloaded belonged to another release.</summary>
    public void AfterGameUpdate()
    {
        LanguageFiles.Clear();
        Downloaded.Languages.Clear();
        (Downloaded.LastUpdate, Downloaded.LocaleVersion) = (0, VersionOrigin.GetReleaseVersion());
        ShowNewTexts();
    }

    /// <summary>The player's state may come from another computer, which has other files, or from a game with other languages.</summary>
    public void CheckState()
    {
        Downloaded.Languages.RemoveAll(code => GetLanguageByCode(code) == null || !LanguageFiles.Has(code));
        if (Downloaded.Languages.Count == 0) Downloaded.LastUpdate = 0;
    }

    /// <summary>The player's language, and English for what that lacks. If one of them does not arrive, all are asked for again with the next start.</summary>
    async Task UpdateLanguages()
    {
        bool areAllThere = true;
        foreach (string code in Downloaded.Languages.Append(English).Append(CurrentLanguageCode).Distinct().ToArray())
            areAllThere &= await DownloadLanguageAsync(code);
        if (areAllThere) Downloaded.LastUpdate = ServerController.GetServerTimeInSeconds().ServerTime;
        ShowNewTexts();
    }

    async Task<bool> DownloadLanguageAsync(string code)
    {
        try
        {
            LanguageFiles.Save(code, await Requests.GetLocaleAsync(code) ?? throw new IOException("the server has not sent them"));
            Downloaded.Languages.AddIfNotContains(code);
            _logger.LogInfo($"New texts in the language {code}");
            return true;
        }
        catch (Exception failure)
        {
            _logger.LogWarn($"New texts in the language {code} have not arrived: {failure.Message}");
            return false;
        }
    }

    void ShowNewTexts()
    {
        _texts.Clear();
        LanguageChanged?.Invoke();
    }
}
