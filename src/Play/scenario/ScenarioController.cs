/*
 * Queues scenes and plays them one at a time in a single loop. StartScenario adds to the queue and
 * starts PlayAll only if it is not running; PlayAll empties the queue, Play schedules the steps of
 * one scene, and PlayStep waits for its start time and carries it out. Steps for dialogues,
 * rewards and tutorials hold up Play until their window or tutorial has gone, while others run
 * beside it. SkipScenario sets a flag that ends the timed waits early. Dispose detaches the
 * controller from the editor link.
 */
using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.scenario;
using tutorial;
using views;

namespace scenario;

/// <summary>
/// Plays scenes in the world, one after another. The steps of a scene start after their delays and run in parallel. The scene pauses for dialogues,
/// rewards and tutorials. The interface is hidden during a scene.
/// </summary>
public sealed class ScenarioController : BaseController, IDisposable
{
    readonly Queue<ScenarioItemModel> _queue = [];
    CinemaModeController? _cinema;
    bool _skip;

    public ScenarioController() => SystemController.EditorLink.CommandReceived += PlayWritten;

    /// <summary>Raised with the id of the last scene when no more are waiting.</summary>
    public event Action<string>? ScenarioEnd;

    public bool IsScenarioInProgress { get; private set; }

    static ViewManager Views => SystemController.ViewManager;

    public void Dispose()
    {
        SystemController.EditorLink.CommandReceived -= PlayWritten;
        // Emptied before the skip, or PlayAll would go on with the next waiting scene.
        _queue.Clear();
        SkipScenario();
    }

    /// <returns>False if the scene does not exist.</returns>
    public bool StartScenario(string id)
    {
        if (SystemModel.ScenariosModel.GetScenario(id) is not { } scenario) return false;
        StartScenario(scenario);
        return true;
    }

    /// <summary>Starts the scene at once, or after those before it.</summary>
    public void StartScenario(ScenarioItemModel scenario)
    {
        StatisticController.SendActionsEvent("scenario", "show", scenario.id);
        Save();
        _queue.Enqueue(scenario);
        // PlayAll sets IsScenarioInProgress before its first await, so a second call right after
        // this one only joins the queue.
        if (!IsScenarioInProgress) PlayAll().Forget();
    }

    /// <summary>Skips the current scene. Only changes that outlast it are still made.</summary>
    public void SkipScenario()
    {
        if (!IsScenarioInProgress) return;
        _skip = true;
        // Closing the dialogue ends the wait in PlayStep, which does not look at the skip flag.
        Views.Hide(Window.CharactersDialog);
    }

    async Task PlayAll()
    {
        IsScenarioInProgress = true;
        string last = "";
        try
        {
            while (_queue.TryDequeue(out var scenario))
            {
                last = scenario.id;
                _skip = false;
                await Play(scenario);
                if (_skip) StatisticController.SendActionsEvent("scenario", "skip", last);
                StatisticController.SendActionsEvent("scenario", "hide", last);
            }
        }
        finally
        {
            IsScenarioInProgress = false;
            ShowInterface(true);
        }
        // Raised once IsScenarioInProgress is false, so a handler that starts a scene gets a new
        // loop. An exception in a scene leaves through the finally block and does not get here.
        ScenarioEnd.Tell(last);
        Save();
    }

    async Task Play(ScenarioItemModel scenario)
    {
        // Time of the last pause. Later steps count from there.
        float passed = 0;
        // Latest end of the steps so far. The scene lasts until then, even if an early step
        // outlives the last one.
        double end = Engine.Current.Clock.Time;
        ShowInterface(false);
        for (int i = 0; i < scenario.steps.Count; i++)
        {
            var step = scenario.steps[i];
            // Delays count from the start of the scene, so the delay of the last pausing step is
            // taken off. After a dialogue at 5, a step at 7 starts 2 after the dialogue closes,
            // and a step at 4 starts at once.
            double start = Engine.Current.Clock.Time + Math.Max(step.delay - passed, 0);
            var playing = PlayStep(step, start, i, scenario.id);
            end = Math.Max(end, start + step.duration);
            if (step is not (DialogScenarioStep or RewardScenarioStep or TutorialScenarioStep))
            {
                playing.Forget();
                continue;
            }
            await playing;
            passed = step.delay;
            ShowInterface(false);
        }
        await WaitUntil(end);
    }

    async Task PlayStep(ScenarioStepModel step, double start, int index, string scenarioId)
    {
        await WaitUntil(start);
        StatisticController.SendActionsEvent("scenario", "step", index, scenarioId);
        // After a skip only dialogues are left out: rewards and tutorials still hold up the scene,
        // and music is still set.
        switch (step)
        {
            case DialogScenarioStep dialogue when !_skip:
                ShowInterface(true);
                ShowDialogue(dialogue.dialogId);
                await Wait.While(static () => Views.IsShowing(Window.CharactersDialog));
                break;
            case RewardScenarioStep:
                ShowInterface(true);
                Views.Show(Window.Organiser);
                await Wait.While(static () => Views.IsShowing(Window.Organiser) || Views.IsShowing(Window.RewardsWindow));
                break;
            case TutorialScenarioStep:
                ShowInterface(true);
                await Wait.While(static () => TutorialController.IsTutorialActive);
                break;
            case MusicStep music:
                SystemController.SetMusicState(SystemController.User.isActiveMusic = music.on);
                break;
        }
    }

    Task WaitUntil(double time) => Wait.Until(() => _skip || Engine.Current.Clock.Time >= time);

    /// <summary>
    /// Can be repeated with the same value: the kept _cinema prevents a second overlay, and showing
    /// the interface clears it so that the next hiding creates a new one.
    /// </summary>
    void ShowInterface(bool isShown)
    {
        Views.SetActiveFlag(ViewManager.LOCK_FLAGS.SCENARIO, isShown);
        Views.SetInputEnabled(InputSource.Scenario, isShown);
        if (isShown)
        {
            _cinema?.Hide();
            _cinema = null;
        }
        else if (_cinema == null)
        {
            _cinema = SystemController.ResourceManager.InstantiatePrefabByName<CinemaModeController>("CinemaMode", ResourceGroup.gui, Views.Stage);
            _cinema?.Skipped += SkipScenario;
            _cinema?.Show();
        }
    }

    static void ShowDialogue(string id) =>
        Views.Show<CharactersDialogController, CharacterDialogParameters>(
            Window.CharactersDialog, new CharacterDialogParameters(id), blockSwitchPanel: true, forceOpen: true);

    /// <summary>Shows writers their changes at once.</summary>
    void PlayWritten(int command, string text)
    {
        // The id of the dialogue ends at the first comma: "intro,3" opens "intro".
        if (command == PipeReadController.Scenario) StartScenario(RecordJson.Read<ScenarioItemModel>(text));
        else if (command == PipeReadController.Dialog) ShowDialogue(text[..text.IndexOf(',')]);
    }

    static void Save() => SystemController.UserController.SaveUserData().Forget();
}
