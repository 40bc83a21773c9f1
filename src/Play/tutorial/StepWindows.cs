using core;
using engine;
using engine.tasks;
using level;
using model.config;
using model.tutorial;
using views;
using static model.tutorial.CompleteCondition.ConditionType;

namespace tutorial;

/// <summary>Watches the windows that a step is about, because the step cannot end without them.</summary>
sealed class StepWindows : BaseController
{
    /// <summary>Seconds for which nothing moves before a step is given up. Windows have opened by then.</summary>
    public const float LossTime = 1;

    /// <summary>Seconds for which a step waits for a window that the player is meant to close.</summary>
    const float Patience = 10;

    /// <summary>Whether the player is on the way to another window or scene.</summary>
    public static bool IsMoving =>
        Views.IsShowingAnyWindow && Views.Get<BaseUIController>(Views.GetCurrentWindow()) is not { Shown: true, HideInProcess: false }
        || SystemController.LoaderController.IsShowed || Features.Get<StartLevelController>().levelLoading;

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>Completes when one of the windows has gone, and the end of the step can no longer come.</summary>
    /// <returns>False at once if the step needs no window.</returns>
    public static async Task<bool> WaitForLoss(Step step, CancellationToken cancel)
    {
        var end = step.completeCondition!;
        var closed = end.type is closeWindow or fullCloseWindow ? Read(end.target) : Window.Empty;
        var windows = GetWindows(step).Append(closed).Where(static window => window != Window.Empty).Distinct().ToArray();
        if (windows.Length == 0 || end.type == timeOut) return false;
        await await Task.WhenAny(windows.Select(window => WaitUntilGone(window, isExpected: window == closed, cancel)));
        // Taps and events come from the window itself. Anything else may follow it, such as the next window or a level.
        if (end.type is not (soft or customEvent)) await WaitWhileStill(LossTime, static () => true, cancel);
        return true;
    }

    static IEnumerable<Window> GetWindows(Step step)
    {
        foreach (var highlight in step.highlights.OfType<GuiHighlight>()) yield return Read(highlight.target);
        if (step.action is { type: TutorialStepAction.ActionType.customAction } action) yield return Read(action.target);
        // A step that only waits for an event expects it from the open window.
        if (step is { highlights: [], action: null, completeCondition.type: customEvent }) yield return Views.GetCurrentWindow();
    }

    /// <param name="isExpected">Whether to give up if it does not open. Highlights and actions have time limits of their own.</param>
    static async Task WaitUntilGone(Window window, bool isExpected, CancellationToken cancel)
    {
        await WaitWhileStill(isExpected ? Patience : float.PositiveInfinity, () => !Views.IsShowing(window), cancel);
        if (Views.Get<BaseUIController>(window) is not { } view) return;
        // The tap that closes the window may still end the step in this frame.
        do await Wait.NextFrame(cancel);
        while (view is { Exists: true, HideInProcess: false });
    }

    /// <summary>Waits while the condition is true, but only until nothing has moved for the given number of seconds.</summary>
    static async Task WaitWhileStill(float seconds, Func<bool> condition, CancellationToken cancel)
    {
        for (float still = 0; still < seconds && condition(); still = IsMoving ? 0 : still + Engine.Current.Clock.Delta) await Wait.NextFrame(cancel);
    }

    static Window Read(string name) => ViewManager.TryConvertJsonToUiElementName<Window>(name, out var window) ? window : Window.Empty;
}
