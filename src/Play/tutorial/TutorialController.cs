using analytics;
using core;
using engine;
using engine.tasks;
using hud;
using model.config;
using model.tutorial;
using popups;
using views;

namespace tutorial;

/// <summary>
/// Plays tutorials. Each starts automatically when triggered, one at a time, and is saved once the player has completed it. An error ends the
/// tutorial and restores all input; it then repeats once, after the next start of the game. Also shows the steps of a level's own tutorial.
/// </summary>
public sealed partial class TutorialController : BaseController, IPopupBlocker, IDisposable
{
    const string EnabledPreference = "TutorialEnabled";

    /// <summary>Tutorials that can still start, in order.</summary>
    readonly List<TutorialModel> _liveTutorials = [];

    TutorialModel? _currentTutorial;
    CancellationTokenSource? _playing;
    bool _isInputActive = true;

    public TutorialController()
    {
        if (!VersionUtility.IsMetaOffVersion())
        {
            _liveTutorials.AddRange(SystemModel.Tutorials.Tutorials.Where(static tutorial => !IsCompleted(tutorial)));
            AddTriggers();
        }
        SystemController.ServerController.InternetStateChanged += InternetStateChanged;
        SystemController.EditorLink.CommandReceived += PlayWritten;
    }

    /// <summary>Delays tutorials until everything that a level has brought has arrived.</summary>
    public void Init()
    {
        var arrivals = Features.Get<HUDMagicTimeController>();
        arrivals.HudMtReadyToPlay += () => SetTutorialLocked(true);
        arrivals.HudMtComplete += () => SetTutorialLocked(false);
    }

    /// <summary>Raised for every step that is shown.</summary>
    public event Action? TutorialStart;

    /// <summary>Raised when a tutorial ends for any reason, while it still counts as active.</summary>
    public event Action? TutorialComplete;

    /// <summary>Whether a tutorial is active. Decorations then stop moving, and no windows open automatically.</summary>
    public static bool IsTutorialActive =>
        Features.Find<TutorialController>() is { } controller && (controller._currentTutorial != null || controller._view is { Exists: true });

    /// <summary>Whether a character is currently explaining something.</summary>
    public static bool IsCharacterSpeaking => Features.Find<TutorialController>() is { _stepsView: { Exists: true, IsSpeaking: true } };

    bool IPopupBlocker.IsBusy => IsTutorialActive || _isAboutToTeach;

    /// <summary>Lets developers disable tutorials.</summary>
    public static bool TutorialEnabled
    {
        get => Engine.Current.Preferences.GetInt(EnabledPreference, 1) == 1;
        set => Engine.Current.Preferences.Set(EnabledPreference, value ? 1 : 0);
    }

    /// <summary>The current tutorial, not including a level's own.</summary>
    public TutorialModel? CurrentTutorial => _currentTutorial;

    public CustomDebug.Logger TutorialLogger { get; } = CustomDebug.RegisterLogger("tutorial_logger");

    static ViewManager Views => SystemController.ViewManager;

    public void Dispose()
    {
        RemoveTriggers();
        SystemController.ServerController.InternetStateChanged -= InternetStateChanged;
        SystemController.EditorLink.CommandReceived -= PlayWritten;
        _playing?.Cancel();
        _currentTutorial = null;
        HideGamefieldStep();
        CloseStepsView();
    }

    /// <summary>Does nothing while another one is active.</summary>
    public void StartTutorial(TutorialModel tutorial)
    {
        if (!TutorialEnabled || _currentTutorial != null) return;
        Report("show", tutorial);
        Begin(tutorial);
    }

    /// <summary>Ends the current tutorial. For windows in which the player has done what it teaches.</summary>
    /// <param name="success">Whether it was completed, and does not need to be repeated.</param>
    public void DeActivate(bool success)
    {
        if (_currentTutorial is not { } tutorial || _playing!.IsCancellationRequested) return;
        _playing.Cancel();
        TutorialComplete.Tell();
        if (success) Log.Info($"End tutorial: {tutorial.id}");
        else Log.Warning($"Tutorial error: {tutorial.id}");
        if (!success || !tutorial.isRepeating || tutorial.oneInGameSession) _liveTutorials.Remove(tutorial);
        if ((success || WasEndedBefore(tutorial)) && !tutorial.isRepeating) MarkKnown(tutorial.id);
        Report("hide", tutorial);
        CloseStepsView();
        _currentTutorial = null;
        if (ChangesPanels(tutorial)) GivePanelsBack();
        if (success && tutorial.afterTutorialPointer is { } pointer) AddAfterTutorialArrow(pointer).Forget();
    }

    public void StopTutorial() => DeActivate(success: false);

    /// <summary>Sets whether the player can touch what the tutorial has not marked. Applies to all further steps.</summary>
    public void SetInputActive(bool isActive)
    {
        _isInputActive = isActive;
        Views.SetInputEnabled(InputSource.Tutorial, isActive);
    }

    /// <summary>Whether the player has already ended the tutorial early once, so that it is not repeated.</summary>
    static bool WasEndedBefore(TutorialModel tutorial)
    {
        string preference = $"TutorialEnded_{tutorial.id}";
        bool wasEnded = Engine.Current.Preferences.GetInt(preference, 0) == 1;
        Engine.Current.Preferences.Set(preference, 1);
        return wasEnded;
    }

    void Begin(TutorialModel tutorial)
    {
        Log.Info($"Start tutorial: {tutorial.id}");
        _currentTutorial = tutorial;
        _playing = new CancellationTokenSource();
        Features.Get<ITalkInWorld>().GiveWay();
        if (tutorial.disablePanelsBeforeTutorial)
        {
            Views.HidePanels(instant: true);
            Views.ShowPanels = false;
        }
        SetInputActive(!tutorial.disableInputOnStart);
        Play(tutorial, _playing.Token).Forget();
    }

    async Task Play(TutorialModel tutorial, CancellationToken cancel)
    {
        try
        {
            foreach (var (index, step) in tutorial.steps.Index())
            {
                TutorialLogger.LogInfo($"Tutorial step: {index}");
                await PlayStep(step, cancel);
            }
            // The caller continues with other tutorials for this trigger, and must find this one still active.
            await Wait.NextFrame(cancel);
            DeActivate(success: true);
        }
        catch (Exception failure) when (!cancel.IsCancellationRequested)
        {
            Log.Failure(failure, $"The tutorial {tutorial.id}");
            DeActivate(success: false);
        }
    }

    void InternetStateChanged(bool isConnected)
    {
        if (!isConnected && _currentTutorial is { disableTutorialOnLostInternet: true }) StopTutorial();
    }

    /// <summary>Shows the changes of writers in the editor at once.</summary>
    void PlayWritten(int command, string text)
    {
        if (command == PipeReadController.Tutorial && _currentTutorial == null) Begin(RecordJson.Read<TutorialModel>(text));
    }

    static void Report(string action, TutorialModel tutorial)
    {
        StatisticController.SendActionsEvent("tutorial", action, tutorial.id);
        SystemController.ExternalController.Report(static follower => follower.OnTutorial());
    }

    static bool ChangesPanels(TutorialModel tutorial) =>
        tutorial.disablePanelsBeforeTutorial || tutorial.enablePanelsBeforeTutorial
        || tutorial.steps.Exists(
            static step => step.action is { type: TutorialStepAction.ActionType.hidePanels or TutorialStepAction.ActionType.setPanelsActive });

    static void GivePanelsBack()
    {
        Views.ShowPanels = true;
        if (!Views.IsShowingAnyWindow) Views.UpdatePanelsForCurrentScene();
    }
}
