/*
 * Shows the game and content versions and leads on to the terms, the privacy policy, the settings
 * and the deletion window. PrepareLinks does all the wiring when the panel is prepared; SetUp
 * makes a button report its name and then act. The copy button goes without SetUp and so sends no
 * report.
 */
using analytics;
using content;
using core;
using engine;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views;

namespace settings;

/// <summary>The player's data: the terms, the versions, and the option to delete everything.</summary>
public sealed class PlayerDataPanelController : BaseUIController
{
    [Bound] Button _closeButton, _termsOfUseButton, _privacyPolicyButton, _deletePlayerDataButton, _copyButton;
    [Bound] Label _gameVersion, _contentVersion;
    [Bound] CopyHint _copyHint;

    protected override void PrepareLinks()
    {
        var addresses = SystemController.SystemModel.GlobalConfig;
        string version = VersionOrigin.GetStringAppVersion();
        int contentVersion = SoftUpdateController.GetSoftUpdateVersion();
        // The translation serves as the format, and its {0} receives the version; a stray brace in
        // a translation would make Format throw.
        _gameVersion.Text = string.Format(ScriptLocalization.PersonalDataWindow_GameVersion, version);
        _contentVersion.Text = string.Format(ScriptLocalization.PersonalDataWindow_ContentVersion, contentVersion);
        // Copies both raw values rather than the translated labels, so the text is the same in
        // each language, for example "1.2; 34".
        _copyButton.Clicked.Add(() => _copyHint.Copy($"{version}; {contentVersion}"));
        SetUp(_termsOfUseButton, "terms_of_service", () => Engine.Current.Application.OpenAddress(addresses.TermsURL));
        SetUp(_privacyPolicyButton, "privacy_policy", () => Engine.Current.Application.OpenAddress(addresses.PrivacyURL));
        SetUp(_closeButton, "close", static () => SystemController.ViewManager.Show(Window.Settings, withHide: Window.PlayerData));
        SetUp(_deletePlayerDataButton, "delete_data", static () => SystemController.ViewManager.Show(Window.DeletePlayerData, withHide: Window.PlayerData));
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("settings_other", action);

    void SetUp(Button button, string name, Action action) => button.Clicked.Add(() =>
    {
        // Reported first, as the action may hide this panel.
        ReportAction(name);
        action();
    });
}
