/*
 * Lists the languages and switches the game to the chosen one. PrepareLinks clones a button for
 * each language and marks the one in use. A click runs UpdateLanguage, which loads the language
 * and, only if that succeeds, stores it through the static overload of the same name.
 * _currentSelected follows the latest choice, so that its mark can be removed at the next one.
 */
using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using model.user;
using views;

namespace settings;

/// <summary>The languages of the game. A choice takes effect immediately.</summary>
public sealed class LanguageWindowController : BaseUIController
{
    [Bound] Button _closeButton;
    [Bound] LanguageButtonPresenter _languageButtonTemplate;
    [Bound] Node _buttonsParent;
    LanguageButtonPresenter? _currentSelected;

    public override Task Hide()
    {
        Report("hide", LocalizationManager.CurrentLanguage);
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        Report("show", LocalizationManager.CurrentLanguage);
        _closeButton.Clicked.Add(static () =>
        {
            Report("close", LocalizationManager.CurrentLanguage);
            SystemController.ViewManager.Show(Window.Settings, withHide: Window.Languages);
        });
        foreach (var language in SystemController.LocaleController.LanguagesData)
        {
            var button = _languageButtonTemplate.Node.Clone(_buttonsParent).Require<LanguageButtonPresenter>();
            button.SetLanguage(language);
            button.OnClick += () => UpdateLanguage(button).Forget();
            // The current language is matched by Name, while loading uses Code, so the two must
            // not be mixed up.
            bool isSelected = language.Name == SystemController.User.CurrentLanguage;
            button.SetSelected(isSelected);
            if (isSelected) _currentSelected = button;
        }
    }

    // The statistics rely on this spelling.
    static void Report(string action, string language) => StatisticController.SendActionsEvent("langage", action, language);

    async Task UpdateLanguage(LanguageButtonPresenter button)
    {
        _currentSelected?.SetSelected(false);
        Report("choose", button.Language.Name);
        _currentSelected = button;
        // Set during the load, so that a second choice can't overlap with the first.
        LocalLock = true;
        if (await SystemController.LocaleController.LoadLanguageAsync(button.Language.Code))
        {
            UpdateLanguage(button.Language.Name);
            button.SetSelected(true);
        }
        else ShowNoInternet();
        LocalLock = false;
    }

    static void UpdateLanguage(string name)
    {
        // The name goes to three places: the user's data, the running localization, and the
        // preferences, which are saved at once so that the choice doesn't depend on a later save.
        SystemController.User.CurrentLanguage = name;
        SystemController.LocaleController.CurrentLanguage = name;
        Engine.Current.Preferences.Set(UserData.LanguagePrefName, name);
        Engine.Current.Preferences.Save();
    }
}
