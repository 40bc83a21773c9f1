/*
 * Fills the settings window with the player's data and connects its controls. PrepareLinks shows
 * the player, the versions and the language, gives the toggles to SettingsSwitches and adds the
 * button handlers. Buttons connected through SetUp open a window with this controller as the
 * receiver, so OnWindowClosed brings the settings back afterwards. The account and social buttons
 * pass no receiver; the social window shows the settings again by itself.
 */
using account;
using analytics;
using content;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using model.user;
using profile;
using views;
using views.kit.frames;

namespace settings;

/// <summary>Settings for sounds, notifications and the language, the player's profile, and access to account and data.</summary>
public sealed class SettingsPanelController : BaseUIController, IWindowClosedCallbackReceiver
{
    const string Category = "settings";

    [Bound] Toggle _musicToggle, _sfxToggle, _notificationToggle, _vibrationToggle;
    [Bound] Button _closeButton, _accountButton, _otherButton, _helpButton, _profileButton, _profileNameButton, _languageButton, _socialButton;
    [Bound] Button _copyButton, _codeButton;
    [Bound] Label _userId, _gameVersion, _contentVersion, _languageName, _code;
    [Bound] Localize _accountText, _accountCaption;
    [Bound] ProfileFramePresenter _frame;
    [Bound] ProfileTextPresenter _nameField;
    [Bound] Node _vibration, _notifications, _codeRow;
    [Bound] CopyHint _copyHint;
    [Bound] ServiceRewardPresenter _serviceReward;

    static UserData User => SystemController.User;

    /// <summary>Opens the settings again after a window that replaced them has closed.</summary>
    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful) => SystemController.ViewManager.Show(Window.Settings, withHide: window);

    protected override void PrepareLinks()
    {
        ShowPlayer();
        _gameVersion.Text = string.Format(ScriptLocalization.PersonalDataWindow_GameVersion, VersionOrigin.GetStringAppVersion());
        _contentVersion.Text = string.Format(ScriptLocalization.PersonalDataWindow_ContentVersion, SoftUpdateController.GetSoftUpdateVersion());
        _languageName.Text = SystemController.LocaleController.CurrentLanguageCode.ToUpperInvariant();
        // Missing notification settings hide the row just as inactive ones do.
        _notifications.ActiveSelf = SystemController.SystemModel.NotificationModel.settings is { isActive: true };

        var switches = new SettingsSwitches(
            Category, static () => SystemController.UserController.SaveUserData().Forget());
        switches.Music(_musicToggle);
        switches.Sounds(_sfxToggle);
        switches.Vibration(_vibrationToggle, _vibration);
        switches.SetUp(_notificationToggle, "notification", User.notificationIsActive, static isOn =>
        {
            // The stored choice changes before Register is called, so whatever the registration
            // reads of it is the new value.
            User.SetActiveNotification(isOn);
            Features.Get<NotificationController>().Register();
        });

        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _copyButton.Clicked.Add(() =>
        {
            Report("copy");
            // A missing user id is copied as empty text instead of null.
            _copyHint.Copy(User.statisticData.userId ?? "");
        });
        // Read once and captured by the handler below. A code that comes into being later appears
        // only when PrepareLinks runs again.
        string? code = NetworkAccount.GetCode(User.userProfile.ServicesData);
        // The row is active only with a code, and the handler relies on that when it treats the
        // code as not null.
        _codeRow.ActiveSelf = code != null;
        _codeButton.Clicked.Add(() =>
        {
            // Groups of four are easier to read: ABCDEFGHIJ becomes "ABCD EFGH IJ". The label gets
            // the code only on a press, and the copied text contains the spaces too.
            _code.Text = string.Join(' ', code!.Chunk(4).Select(static digits => new string(digits)));
            _copyHint.Copy(_code.Text);
        });
        _accountButton.Clicked.Add(OpenAccount);
        _socialButton.Clicked.Add(static () =>
        {
            Report("social_tab");
            // The argument false says that the window did not open automatically, which gives it
            // the button back to the settings.
            SystemController.ViewManager.Show<SocialWindowController, bool>(Window.SocialWindow, false, withHide: Window.Settings);
        });
        SetUp(_otherButton, "other", Window.PlayerData);
        _helpButton.Clicked.Add(static () =>
        {
            Report("helpshift");
            SystemController.ExternalController.SupportDesk.ShowFaq();
        });
        SetUp(_languageButton, "language", Window.Languages);
        SetUp(_profileButton, "change_pic", Window.FBProfile, User.userProfile.userImage);
        SetUp(_profileNameButton, "change_name", Window.InputWindow, User.userProfile.userName);
    }

    protected override void ReportAction(string action) => Report(action);

    static void Report(string action, params ReadOnlySpan<StatisticValue> values) => StatisticController.SendActionsEvent(Category, action, values);

    /// <param name="value">The current value.</param>
    void SetUp(Button button, string action, Window window, string? value = null) => button.Clicked.Add(() =>
    {
        // Null means that there is nothing to add to the report. An empty name is not null, so it
        // is still sent as a value.
        if (value == null) Report(action);
        else Report(action, value);
        // Passing this controller as the receiver is what leads to OnWindowClosed, and so back to
        // the settings.
        SystemController.ViewManager.Show(window, receiver: this, withHide: Window.Settings);
    });

    void ShowPlayer()
    {
        var profile = User.userProfile;
        _userId.Text = string.Format(ScriptLocalization.PersonalDataWindow_Id, User.statisticData.userId);
        _nameField.SetText(OwnName.Of(profile));
        _nameField.ChangeTextStyle(profile.GetUserFrame());
        _frame.ChangeFrame(profile.GetUserFrame());
        _frame.ChangeSkillLevel(User.newEvents.SkillLevel);
        _frame.ProfileImage.Sprite = Features.Get<ProfileController>().CurrentProfileImage;
        // Only a synced account changes these two texts. Otherwise they keep the terms they
        // already have.
        if (profile.ServicesData.IsSynced())
        {
            _accountText.Term = "Settings_SignedInText";
            _accountCaption.Term = "Settings_SignedIn";
        }
        // The reward is shown only while linking is paid and WasSynced is false. This is a
        // separate check from IsSynced above, so the two branches cannot be merged.
        if (!AccountController.PaysLink || profile.ServicesData.WasSynced()) _serviceReward.Hide();
        else _serviceReward.Show();
    }

    void OpenAccount()
    {
        // Checked before the report, so an attempt without a connection is not counted as "sync".
        if (!SystemController.ServerController.CheckInternet())
        {
            ShowNoInternet();
            return;
        }
        Report("sync");
        SystemController.ViewManager.Show<ServicesWindowController, ServicesWindowControllerParam>(
            Window.Services, new ServicesWindowControllerParam(FromPromo: false), withHide: Window.Settings);
    }
}
