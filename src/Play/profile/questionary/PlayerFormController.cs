using core;
using model.config;
using model.user;
using popups;
using scenario;
using tutorial;
using views;

namespace profile.questionary;

/// <summary>Facts that players can enter about themselves.</summary>
public enum FormField { None = -1, Name, Gender, Age }

/// <summary>Asks the player once, at a certain level, to enter a few facts about themselves.</summary>
public sealed class PlayerFormController : BaseController, IDisposable
{
    static readonly FormField[] Fields = [FormField.Name, FormField.Gender, FormField.Age];

    readonly UserData _user = SystemController.User;
    bool _showWinRequested;

    public PlayerFormController() => SystemController.ViewManager.SceneShown += OnSceneShown;

    PlayerFormData Data => _user.playerFormData;

    /// <summary>Gives a name to players who were asked for it, but left before the form was closed.</summary>
    public void Init()
    {
        if (Data.FormShown && string.IsNullOrEmpty(_user.userProfile.userName)) SetDefaultName();
    }

    public bool NeedShowWin(int level) =>
        SystemModel.PlayerFormModel is { FormAutoshowActive: true } model && level == model.LevelToShowForm && !Data.FormShown;

    /// <summary>Shows the introduction, and the form afterwards, however the player closes the introduction.</summary>
    public void ShowWindow() => SystemController.ViewManager.Show<CharactersDialogController, CharacterDialogParameters>(
        Window.CharactersDialog, new CharacterDialogParameters("player_from_dialog", OnSkipAction: () =>
        {
            Data.FormShown = true;
            SystemController.ViewManager.Show(Window.PlayerFormWindow);
        }));

    public void SelectGender(int gender) => Data.Gender = (Gender)gender;
    public void SelectAge(int age) => Data.Age = (Age)age;

    public bool IsFieldCompleted(FormField field) => field switch
    {
        FormField.Name => _user.userProfile is { profileSetup: true, userName: not (null or "") },
        FormField.Gender => Data.Gender != Gender.Unkwown,
        FormField.Age => Data.Age != Age.Unkwown,
        _ => true,
    };

    public bool AllFieldsCompleted() => Array.TrueForAll(Fields, IsFieldCompleted);

    /// <summary>Returns the first field that is still empty, or None if the form is complete.</summary>
    public FormField GetMissingField() => Fields.Where(field => !IsFieldCompleted(field)).DefaultIfEmpty(FormField.None).First();

    /// <summary>Returns the completed share of the form, from 0 to 1.</summary>
    public float FieldsProgress() => (float)Fields.Count(IsFieldCompleted) / Fields.Length;

    public void SetDefaultName()
    {
        TutorialController.MarkKnown(ProfileController.NameTutorial);
        _user.userProfile.userName = UserProfile.DEFAULT_USER_NAME;
    }

    public void Dispose() => SystemController.ViewManager.SceneShown -= OnSceneShown;

    void OnSceneShown(Scene scene)
    {
        if (_showWinRequested || !ViewManager.IsSceneIsMeta(scene) || !NeedShowWin(_user.MaxCompletedMatch3Level)) return;
        _showWinRequested = true;
        // A waiting question is asked again later, but the form is only offered at this level.
        ActionSystemController.RemoveAction(Priority.ShowQuestionnaire);
        ActionSystemController.AddAction(Priority.ShowQuestionnaire, _ => ShowWindow(), blockByLimit: false, canInvokeWithoutDelay: true);
    }
}
