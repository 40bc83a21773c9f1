using System.Numerics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.tutorial;
using scenario;
using views;

namespace tutorial;

/// <summary>Shows the steps of a tutorial's script.</summary>
partial class TutorialController
{
    /// <summary>Seconds before the first highlight, and between two highlights.</summary>
    const float HighlightDelay = 0.3f, HighlightInterval = 0.01f;

    /// <summary>Seconds until the screen is dark. Bubbles and pointers appear afterwards.</summary>
    const float DarknessDelay = 0.4f;

    /// <summary>Seconds in which the darkness disappears after the last step.</summary>
    const float StepsFadeTime = 0.3f;

    const float ArrowSearchTimeout = 1;

    TutorialViewController? _stepsView;

    /// <summary>Shows a view above the darkness until the step ends.</summary>
    public void ShowObjectInTutorial(string name, ResourceGroup group) => _stepsView?.ShowObjectInTutorial(name, group);

    /// <summary>Keeps pointing at something until the player touches the screen.</summary>
    public static async Task AddAfterTutorialArrow(AfterTutorialPointerConfig config)
    {
        if (config.pointer is not { } pointer || await GuiElementFinder.FindGuiTarget(config.target, ArrowSearchTimeout) is not { } window) return;
        if (GuiElementFinder.FindGuiElement(window, config.element) is not { } element) return;
        // The player's last tap may already have been on it.
        if (element.Contains(SystemController.CameraManager.MainCamera.ScreenToWorld(InputManager.mousePosition))) return;
        if (SystemController.ResourceManager.InstantiatePrefabByName<ArrowPresenter>("ArrowContainer", ResourceGroup.gui, window.Node) is not { } arrow) return;
        pointer.targetGO = TutorialViewController.Follow(element);
        arrow.Node.Add<AutohideArrowPresenter>().StartCountDown(config.delay, element, pointer).Forget();
    }

    async Task PlayStep(Step step, CancellationToken cancel)
    {
        _stepsView?.Clear();
        if (step.stepDelay > 0) await Wait.Seconds(step.stepDelay, cancel);
        using var scope = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        using var completion = new StepCompletion(
            step.completeCondition ?? throw new InvalidDataException("A step has no completion condition"), _questStores, scope.Token);
        try
        {
            var showing = ShowStep(step, completion, scope.Token, cancel);
            StopWithoutWindow(step, completion, scope.Token).Forget();
            await await Task.WhenAny(completion.Task, showing);
            await completion.Task;
            // The action may still be running. Its failure no longer matters.
            showing.Forget();
        }
        finally
        {
            scope.Cancel();
        }
    }

    async Task StopWithoutWindow(Step step, StepCompletion completion, CancellationToken cancel)
    {
        if (!await StepWindows.WaitForLoss(step, cancel) || completion.Task.IsCompleted) return;
        Log.Info("The window of the tutorial has gone");
        StopTutorial();
    }

    /// <param name="cancel">Cancelled at the end of the step.</param>
    /// <param name="cancelAction">Cancelled at the end of the tutorial, because actions for the player continue after their step.</param>
    async Task ShowStep(Step step, StepCompletion completion, CancellationToken cancel, CancellationToken cancelAction)
    {
        var view = OpenStepsView();
        view.GoesOnByTap = step.completeCondition!.type == CompleteCondition.ConditionType.soft;
        bool isDark = step.highlights.Exists(static highlight => highlight is { disableBlackScreen: false, disableVisualHighlight: false });
        if (isDark) SetInputActive(false);
        else view.SetDark(false);
        TutorialStart.Tell();

        // A tap that also has another effect counts immediately. Any other one counts once there is something to read.
        bool takesTapsAtOnce = _isInputActive;
        if (takesTapsAtOnce) WaitForTap().Forget();
        var highlights = step.highlights.Select(
            (highlight, index) => ShowHighlight(view, highlight, HighlightDelay + HighlightInterval * index, cancel)).ToArray();
        if (step.action != null) await TutorialGUIHelper.DoAction(step.action, cancelAction);
        await Task.WhenAll(highlights);
        if (highlights.Length > 0)
            await Wait.Seconds(
                Math.Max(view.PointerDelay, GetSpeechDelay(view, step.highlights.Exists(static highlight => highlight.ignoreBlackscreenDelay))), cancel);
        cancel.ThrowIfCancellationRequested();
        view.ShowPointers();
        if (step.showTapToContinue) view.ShowTapToContinue();
        if (!takesTapsAtOnce) WaitForTap().Forget();
        if (!_isInputActive) view.CountTapsInVain();

        async Task WaitForTap()
        {
            if (step.completeCondition!.type != CompleteCondition.ConditionType.soft) return;
            // Ignore the tap that led here.
            await Wait.NextFrame(cancel);
            view.SoftStepCallback = completion.Complete;
        }
    }

    async Task ShowHighlight(TutorialViewController view, StepHighlight highlight, float delay, CancellationToken cancel)
    {
        await Wait.Seconds(delay, cancel);
        await Wait.While(static () => SystemController.LoaderController.IsShowed, cancel);
        if (highlight is GeometryHighlight geometry)
        {
            var (place, scale) = GuiElementFinder.FindPosInWorld(geometry.element) ?? (new Vector2(geometry.position.X, geometry.position.Y), 1);
            Speak(view, highlight, place, cancel).Forget();
            if (highlight.delay > 0) await TaskFacade.Delay(TimeSpan.FromSeconds(highlight.delay), cancel);
            view.ShowGeometryHighlight(geometry, place, scale);
            return;
        }
        var gui = (GuiHighlight)highlight;
        if (await GuiElementFinder.FindGuiElement(gui.target, gui.element, gui.searchTimeout, cancel) is not { } element)
        {
            Log.Warning($"Can't find {gui.target} - {gui.element}");
            StopTutorial();
            return;
        }
        Speak(view, highlight, element.ToWorld(element.Rect.Center), cancel).Forget();
        if (highlight.delay > 0) await Wait.Seconds(highlight.delay, cancel);
        view.ShowGuiHighlight(element, gui);
    }

    async Task Speak(TutorialViewController view, StepHighlight highlight, Vector2 place, CancellationToken cancel)
    {
        // A step that waits for the end of a dialogue would never end if the dialogue could not start.
        if (highlight.fullPersonageBubble is { } speech)
        {
            var speaker = await Features.Get<ITalkInWorld>().ShowBubble(speech, showInWindow: true);
            if (speaker == null) StopTutorial();
            else if (speaker is CharactersDialogController talk && !cancel.IsCancellationRequested) view.Accompany(talk);
        }
        if (highlight.bubbleLocaleId == "") return;
        bool isAtOnce = highlight.ignoreBlackscreenDelay || highlight.disableBlackScreen;
        await Wait.Seconds(Math.Max(highlight.delay, GetSpeechDelay(view, isAtOnce)), cancel);
        view.ShowBubble(highlight, place);
    }

    static float GetSpeechDelay(TutorialViewController view, bool isAtOnce) => isAtOnce || view.IsDark ? 0 : DarknessDelay;

    /// <summary>Uses one view for all steps, so that the screen stays dark between them.</summary>
    TutorialViewController OpenStepsView()
    {
        if (_stepsView != null) return _stepsView;
        _stepsView = CreateView() ?? throw new InvalidDataException("There is no view for tutorials");
        _stepsView.SetDark(false, 0);
        _stepsView.ImmediateStopTutorial += StopTutorial;
        return _stepsView;
    }

    void CloseStepsView()
    {
        _stepsView?.Close(StepsFadeTime);
        _stepsView = null;
        SetInputActive(true);
    }
}
