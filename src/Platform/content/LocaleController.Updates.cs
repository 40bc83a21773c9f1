using core;
using model.config;
using model.user;
using server;

namespace content;

/// <summary>Downloads newer texts from the server.</summary>
partial class LocaleController
{
    static UserLanguagesData Downloaded => SystemController.User.languagesData;
    static LocaleRequestController Requests => ServerController.RequestController.LocaleRequestController;

    /// <summary>Updates the texts if there are newer ones. Without an answer, the existing ones are kept.</summary>
    public async Task UpdateLocale()
    {
        // The server's answer applies to all languages.
        if (ContentServer.IsThere && await Requests.HasUpdate(English, Downloaded.LastUpdate)) await UpdateLanguages();
    }

    /// <summary>Deletes the downloaded texts, which belong to another release.</summary>
    public void AfterGameUpdate()
    {
        LanguageFiles.Clear();
        Downloaded.Languages.Clear();
        (Downloaded.LastUpdate, Downloaded.LocaleVersion) = (0, VersionOrigin.GetReleaseVersion());
        ShowNewTexts();
    }

    /// <summary>
    /// Requests all texts again if some are missing: the player may have chosen another language, or the state may come from another computer with other
    /// files, or from a game with other languages.
    /// </summary>
    public void CheckState()
    {
        Downloaded.Languages.RemoveAll(code => GetLanguageByCode(code) == null || !LanguageFiles.Has(code));
        if (!Downloaded.Languages.Contains(CurrentLanguageCode)) Downloaded.LastUpdate = 0;
    }

    /// <summary>
    /// Downloads the player's language, and English for missing texts. If one of them fails, both are requested again at the next start.
    /// </summary>
    async Task UpdateLanguages()
    {
        bool areAllThere = true;
        // Texts that the server receives during the download are found by the next check.
        long start = ServerController.GetServerTimeInSeconds().ServerTime;
        foreach (string code in Downloaded.Languages.Append(English).Append(CurrentLanguageCode).Distinct().ToArray())
            areAllThere &= await DownloadLanguageAsync(code);
        if (areAllThere) Downloaded.LastUpdate = start;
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
