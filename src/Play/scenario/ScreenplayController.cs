using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.scenario;
using views;

namespace scenario;

/// <summary>
/// Plays the pieces of a story that is told in places of its own: one step after the other, characters talking or a change of place.
/// The feature that starts one is told of every line, so that a story can be taken up where the player left it.
/// </summary>
public sealed class ScreenplayController : BaseController
{
    /// <summary>Raised when a screenplay has ended.</summary>
    public event Action? ScreenplayEnd;

    public bool IsScreenplayInProgress { get; private set; }

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>Brings the open scene to where a screenplay begins.</summary>
    public static Task InitScreenPlay(string id) =>
        SystemModel.ScreenplaysModel.GetScreenplay(id) is { } screenplay ? ChangePlace(screenplay.initLocationBack, withAnim: true) : Task.CompletedTask;

    /// <summary>Ends with the screenplay; at once, and false, when there is none of that name or another one is playing.</summary>
    /// <param name="from">Where to begin: a step, and a line of the talk in it.</param>
    /// <param name="onLine">Told how far the player has come.</param>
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

    /// <summary>A step that cannot be played is left out: the story goes on.</summary>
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

    static void Save() => SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
}
