/*
 * Runs the action that a tutorial step may carry, such as opening a window, starting the next
 * level or blocking input. ShowStep awaits DoAction, which waits out the delay, reads the target,
 * runs the matching case and then announces ActionComplete. The token belongs to the whole
 * tutorial, so an action can outlast its step. A timeout while the step is still waiting reaches
 * Play, which ends the tutorial as failed.
 */
using core;
using engine.tasks;
using hud;
using level;
using model.config;
using model.tutorial;
using views;
using static model.tutorial.TutorialStepAction.ActionType;

namespace tutorial;

/// <summary>Actions that tutorials perform for the player.</summary>
public sealed class TutorialGUIHelper : BaseController
{
    /// <summary>Event after every action, which a step can wait for.</summary>
    public const string ActionComplete = "ActionComplete";

    const float OpeningDelay = 0.5f, HidingDelay = 0.2f, ScrollTime = 0.5f;

    /// <summary>Seconds for which an action waits for its view.</summary>
    const float Patience = 10;

    static ViewManager Views => SystemController.ViewManager;
    static TutorialController Tutorials => Features.Get<TutorialController>();

    public static async Task DoAction(TutorialStepAction action, CancellationToken cancel)
    {
        if (action.delay > 0) await Wait.Seconds(action.delay, cancel);
        // The same name is tried as a window and as a panel. One that fits neither gives default
        // values, not an error.
        var (window, panel) = (Read<Window>(action.target), Read<UiPanel>(action.target));
        switch (action.type)
        {
            case closeWindow: Views.Hide(window); break;
            case closePanel: Views.Hide(panel); break;
            case openWindow:
                await Wait.Seconds(OpeningDelay, cancel);
                // A panel wins over a window. Its parameter names an icon, while for a window only
                // the exact text HideCurrent matters.
                if (panel != UiPanel.Empty)
                {
                    Views.Show(panel);
                    if (action.param is { Length: > 0 } icon) Views.Get<EventsIconsPanelController>(panel)?.HideElements(icon);
                }
                else if (window != Window.Empty) Views.Show(window, withHideCurrent: action.param == "HideCurrent");
                break;
            case playMatch3: await PlayNextLevel(); break;
            case hubScrollTo:
                // This case scrolls nothing itself. A hub that is missing or still locked fails
                // the pattern, so the wait goes on.
                await WaitFor(static () => Views.Get<BaseUIController>(Window.EventHubWindow) is { LocalLock: false }, cancel);
                await Wait.Seconds(ScrollTime, cancel);
                break;
            case customAction:
                // Type names of features are compared first, and exactly. Only then is the target
                // read as a window, panel or scene.
                if (Features.All<ITutorialActionWindow>()
                    .FirstOrDefault(feature => feature.GetType().Name == action.target) is { } feature)
                    await feature.CustomTutorialAction(action.param);
                else await DoCustomAction(window, panel, Read<Scene>(action.target), action.param, cancel);
                break;
            case disableInput: Tutorials.SetInputActive(false); break;
            case enableInput: Tutorials.SetInputActive(true); break;
            case hidePanels:
                await Wait.Seconds(HidingDelay, cancel);
                Views.HidePanels(instant: true);
                break;
            case setPanelsActive:
                // Any text other than the exact "true" turns panels off. GivePanelsBack turns them
                // on again when the tutorial ends.
                Views.ShowPanels = action.param == "true";
                if (Views.ShowPanels && action.target != "silent" && !Views.IsShowingAnyWindow) Views.UpdatePanelsForCurrentScene();
                break;
            case showGameObject:
                if (Enum.TryParse<ResourceGroup>(action.param, out var group) && SystemController.ResourceManager.IsResourceGroupLoaded(group))
                    Tutorials.ShowObjectInTutorial(action.target, group);
                break;
        }
        // Also reached when a case did nothing, for example because a resource group is not
        // loaded. Cancellation or a timeout skips it.
        EventAggregator.Invoke(new TutorialCustomEvent { EventName = ActionComplete });
    }

    static async Task PlayNextLevel()
    {
        var levels = Features.Get<StartLevelController>();
        if (!await levels.LoadNextLevel()) return;
        Views.ShowPanels = true;
        await levels.StartMatch3();
    }

    static async Task DoCustomAction(Window window, UiPanel panel, Scene scene, string parameter, CancellationToken cancel)
    {
        if (window == Window.Empty && panel == UiPanel.Empty && scene == Scene.NONE) return;
        // Looks the view up anew at each check, because it may still be opening.
        Func<object?> find = window != Window.Empty ? () => Views.Get<BaseUIController>(window)
            : panel != UiPanel.Empty ? () => Views.Get<BaseUIController>(panel)
            : () => Views.CurrentScene == scene ? Views.GetSceneController<BaseViewerController>() : null;
        await WaitFor(() => find() != null, cancel);
        if (find() is ITutorialActionWindow view) await view.CustomTutorialAction(parameter);
    }

    /// <summary>
    /// Returns once the condition holds, say after 3 seconds. If 10 seconds pass first, the second
    /// test of the condition finds it false and throws.
    /// </summary>
    static async Task WaitFor(Func<bool> condition, CancellationToken cancel)
    {
        var patience = Wait.Seconds(Patience, cancel);
        await Wait.Until(() => patience.IsCompleted || condition(), cancel);
        if (!condition()) throw new TimeoutException("The view for a tutorial's action did not appear");
    }

    static T Read<T>(string name) where T : struct, Enum => ViewManager.TryConvertJsonToUiElementName<T>(name, out var value) ? value : default;
}
