using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.scenario;
using views;

namespace scenario;

/// <summary>
/// Plays stories with their own places: step by step, dialogues or changes of place. Reports every line to the feature that started the story, so
/// that players can continue where they left.
/// </summary>
public sealed class ScreenplayController : BaseController
{
    /// <summary>Raised when a screenplay has ended.</summary>
    public event Action? ScreenplayEnd;

    public bool IsScreenplayInProgress { get; private set; }

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>Shows the place in which a screenplay begins.</summary>
    public static Task InitScreenPlay(string id) =>
        SystemModel.ScreenplaysModel.GetScreenplay(id) is { } screenplay ? ChangePlace(screenplay.initLocationBack, withAnim: true) : Task.CompletedTask;

    /// <summary>Completes when the screenplay ends. Returns false at once if it does not exist or another one is playing.</summary>
    /// <param name="from">The step to start with, and the line in its dialogue.</param>
    /// <param name="onLine">Called with the player's progress.</param>
    public async Task<bool> StartScreenplay(string id, StoryPlace from = default, Action<StoryPlace>? onLine = null)
    {
        if (IsScreenplayInProgress || SystemModel.ScreenplaysModel.GetScreenplay(id) is not { } screenplay) return false;
        IsScreenplayInProgress = true;
        try
        {
            StatisticController.SendActionsEvent("screenplay", "show", id);
            Save();
            for (int i = from.Step; i < screenplay.steps.Count; i++)
            {
                int step = i;
                await PlayStep(id, screenplay.steps[i], i == from.Step ? from.Line : 0, line => onLine.Tell(new StoryPlace(step, line)));
            }
            StatisticController.SendActionsEvent("screenplay", "hide", id);
        }
        finally
        {
            IsScreenplayInProgress = false;
        }
        ScreenplayEnd.Tell();
        Save();
        return true;
    }

    /// <summary>Plays a step, or skips it if that fails, so that the story continues.</summary>
    static async Task PlayStep(string id, ScreenplayStepModel step, int line, Action<int> onLine)
    {
        switch (step)
        {
            case DialogScreenplayStep talk:
                StatisticController.SendActionsEvent("screenplay", "step", id, talk.dialogId);
                await ShowAndWait<CharactersDialogController, CharacterDialogParameters>(
                    Window.NarrativeCharactersDialog, new CharacterDialogParameters(talk.dialogId) { FirstLine = line, OnLine = onLine });
                break;
            case ChangeLocationScreenplayStep change:
                StatisticController.SendActionsEvent("screenplay", "step", id, change.locale, change.locationBack);
                onLine(0);
                await ShowAndWait<ScenarioScreenWindowController, ScenarioScreenWindowParams>(
                    Window.BlackScreen,
                    new ScenarioScreenWindowParams(change.locale, change.duration, () => ChangePlace(change.locationBack, withAnim: false)));
                break;
        }
    }

    static Task ChangePlace(string place, bool withAnim) =>
        Views.GetSceneController<IHaveBackground>()?.SetBackground(place, withAnim) ?? Task.CompletedTask;

    static Task ShowAndWait<TWindow, TParameter>(Window window, TParameter parameter) where TWindow : BaseUIController<TParameter>
    {
        Views.Show<TWindow, TParameter>(window, parameter, forceOpen: true);
        return Wait.While(() => Views.IsShowing(window));
    }

    static void Save() => SystemController.UserController.SaveUserData().Forget();
}
