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
/// Plays the tutorials: each begins by itself when its moment comes, one at a time, and is remembered once the player has seen it to
/// its end. Whatever goes wrong ends it and gives the player everything back; it comes again after the next launch, but only once. The
/// steps of a level's own tutorial are shown here too.
/// </summary>
public sealed partial class TutorialController : BaseController, IPopupBlocker, IDisposable
{
    const string EnabledPreference = "TutorialEnabled";

    /// <summary>Those that may still begin, in their order.</summary>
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

    /// <summary>Tutorials wait until everything that a level has brought is where it belongs.</summary>
    public void Init()
    {
        var arrivals = Features.Get<HUDMagicTimeController>();
        arrivals.HudMtReadyToPlay += () => SetTutorialLocked(true);
        arrivals.HudMtComplete += () => SetTutorialLocked(false);
    }

    /// <summary>Raised with every step that is shown.</summary>
    public event Action? TutorialStart;

    /// <summary>Raised when a tutorial ends, in whatever way, while it still counts as active.</summary>
    public event Action? TutorialComplete;

    /// <summary>Something is being explained; what only decorates keeps still, and nothing opens by itself.</summary>
    public static bool IsTutorialActive =>
        Features.Find<TutorialController>() is { } controller && (controller._currentTutorial != null || controller._view is { Exists: true });

    /// <summary>Something was explained since the player has come to this scene: whatever else is new to him waits until he comes back.</summary>
    public static bool HasTaught => Features.Find<TutorialController>() is { _hasTaught: true };

    /// <summary>Whether a character explains something at the moment.</summary>
    public static bool IsSomebodySpeaking => Features.Find<TutorialController>() is { _stepsView: { Exists: true, IsSpeaking: true } };

    bool IPopupBlocker.IsBusy => IsTutorialActive || _isAboutToTeach;
    bool IPopupBlocker.LeavesNoRoom => IsTutorialActive;

    /// <summary>Developers can keep tutorials from beginning.</summary>
    public static bool TutorialEnabled
    {
        get => Engine.Current.Preferences.GetInt(EnabledPreference, 1) == 1;
        set => Engine.Current.Preferences.Set(EnabledPreference, value ? 1 : 0);
    }

    /// <summary>The one that is playing; a level's own does not count.</summary>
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

    /// <summary>Ignored while another one is playing.</summary>
    public void StartTutorial(TutorialModel tutorial)
    {
        if (!TutorialEnabled || _currentTutorial != null) return;
        Report("show", tutorial);
        Begin(tutorial);
    }

    /// <summary>Ends the tutorial that is playing; for windows that know that the player has done it.</summary>
    /// <param name="success">It was seen to its end and need not come again.</param>
    public void DeActivate(bool success)
    {
        if (_currentTutorial is not { } tutorial || _playing!.IsCancellationRequested) return;
        _playing.Cancel();
        TutorialComplete.Tell();
        if (success) Log.Info($"End tutorial: {tutorial.id}");
        else Log.Warning($"Tutorial error: {tutorial.id}");
        if (!success || !tutorial.isRepeating || tutorial.oneInGameSession) _liveTutorials.Remove(tutorial);
        if ((success || WasEndedBefore(tutorial)) && !tutorial.isRepeating && !IsCompleted(tutorial))
        {
            SystemController.User.completedTutorials.Add(tutorial.id);
            SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
        }
        Report("hide", tutorial);
        CloseStepsView();
        _currentTutorial = null;
        if (ChangesPanels(tutorial)) GivePanelsBack();
        if (success && tutorial.afterTutorialPointer is { } pointer) AddAfterTutorialArrow(pointer).Forget();
    }

    /// <summary>A player who ends a lesson twice does not want it.</summary>
    static bool WasEndedBefore(TutorialModel tutorial)
    {
        string preference = $"TutorialEnded_{tutorial.id}";
        bool wasEnded = Engine.Current.Preferences.GetInt(preference, 0) == 1;
        Engine.Current.Preferences.Set(preference, 1);
        return wasEnded;
    }

    public void StopTutorial() => DeActivate(success: false);

    /// <summary>Whether the player can touch what a tutorial has not marked. It stays so from step to step.</summary>
    public void SetInputActive(bool isActive)
    {
        _isInputActive = isActive;
        Views.SetInputEnabled(InputSource.Tutorial, isActive);
    }

    void Begin(TutorialModel tutorial)
    {
        Log.Info($"Start tutorial: {tutorial.id}");
        _currentTutorial = tutorial;
        _hasTaught = true;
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
            // The code that reports a moment to tutorials goes on to those that could begin with it; this one is still playing then.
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

    /// <summary>Shows at once what somebody is writing in the editor.</summary>
    void PlayWritten(int command, string text)
    {
        if (command == PipeReadController.Tutorial && _currentTutorial == null) Begin(RecordJson.Read<TutorialModel>(text));
    }

    static void Report(string action, TutorialModel tutorial)
    {
        StatisticController.SendActionsEvent("tutorial", action, tutorial.id);
        SystemController.ExternalController.Report(static follower => follower.OnTutorial());
    }

    static bool IsCompleted(TutorialModel tutorial) => !tutorial.isRepeating && SystemController.User.completedTutorials.Contains(tutorial.id);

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
