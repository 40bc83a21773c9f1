using engine;
using engine.scene;
using level.panels;
using match3.model;
using model.config;
using model.tutorial;
using BoosterType = model.content.boosters.TYPE;

namespace tutorial;

/// <summary>Shows the steps of a level's own tutorial, which the level controls, and explains boosters.</summary>
partial class TutorialController
{
    /// <summary>Seconds in which the darkness disappears, so that the player can continue.</summary>
    const float BoardFadeTime = 0.1f;

    TutorialViewController? _view;

    /// <summary>Shows a step of a level's tutorial.</summary>
    /// <param name="callback">Called by the tap that ends an explanation. Null for a step that requires an action.</param>
    public void ShowGamefieldStep(GameFieldTutorialStepData step, Action? callback)
    {
        if (Open() is not { } view) return;
        SetInputActive(false);
        if (callback != null) view.WaitForTap(callback);
        if (step.boosterId != BoosterType.NONE)
        {
            var button = FindButton(step.boosterId);
            PointAt(view, button, step);
            if (button == null)
            {
                SetInputActive(true);
                return;
            }
            view.Unblock(button);
            view.ShowArrow(new PointerConfig { rotation = 180, offset = 84, targetGO = TutorialViewController.Follow(button) });
        }
        else if (step.helper) PointAt(view, FindPanel(step.target), step);
        else ShowCells(view, step);
    }

    /// <summary>Presents a new mechanic on the board.</summary>
    /// <param name="cells">The cells that contain it.</param>
    /// <param name="callback">Called when the player has closed the explanation.</param>
    public void ShowGamefieldMechanicTutorial(LevelData.Mechanics mechanic, IReadOnlyList<int> cells, Action callback)
    {
        if (Open() is not { } view) return;
        SetInputActive(false);
        view.OpenCells(cells);
        var panel = SystemController.ViewManager.Show<Match3MechanicTutorialPanel, LevelData.Mechanics>(UiPanel.Match3MechanicTutorialPanel, mechanic);
        if (panel == null)
        {
            callback();
            return;
        }
        view.PlaceBesideHoles(panel.Node);
        panel.OnHide += callback;
    }

    public void HideGamefieldStep()
    {
        _view?.Close(BoardFadeTime);
        _view = null;
    }

    /// <summary>Shows where the selected booster can be used.</summary>
    /// <param name="button">The button of the booster, which can deselect it.</param>
    public void ShowBoosterHint(BoosterType booster, Node button, IReadOnlyList<int> cells)
    {
        if (Open() is not { } view) return;
        view.OpenHole(button);
        if (booster != BoosterType.BOOSTER_3) view.OpenCells(cells);
        view.ShowBoosterHint(booster, button.Position);
    }

    public void HideBoosterHint() => HideGamefieldStep();

    TutorialViewController? Open()
    {
        HideGamefieldStep();
        TutorialStart.Tell();
        return _view = CreateView();
    }

    static TutorialViewController? CreateView() =>
        SystemController.ResourceManager.InstantiatePrefabByName<TutorialViewController>(
            nameof(TutorialViewController), ResourceGroup.gui, SystemController.ViewManager.Canvas);

    static void ShowCells(TutorialViewController view, GameFieldTutorialStepData step)
    {
        var cells = step.boosterIndexes ?? [step.swipeFrom, step.swipeTo];
        // A step that only explains something needs no room for a move.
        view.OpenCells([.. step.highlightedIndexes ?? [], .. step.soft ? [] : cells]);
        if (!step.soft && cells.Count > 0) view.ShowHand(cells[0], cells[^1]);
        if (cells.Count > 0) view.ShowBubble(view.GetPlace(cells[0]), step.bubblePosition, step.bubbleLocaleId);
    }

    static void PointAt(TutorialViewController view, Node? element, GameFieldTutorialStepData step)
    {
        if (element == null) return;
        view.OpenHole(element);
        view.ShowBubble(element.Position, step.bubblePosition, step.bubbleLocaleId);
    }

    static Node? FindButton(BoosterType booster) =>
        SystemController.ViewManager.Get<Match3BoostersPanelController>(UiPanel.Match3BoostersPanel)?.GetButton(booster);

    /// <summary>Finds a part of the panel with the goals, or the button of a booster.</summary>
    static Node? FindPanel(string? target) =>
        Enum.TryParse(target, out BoosterType booster)
            ? FindButton(booster)
            : SystemController.ViewManager.Get<Match3GoalsPanelController>(UiPanel.Match3GoalsPanel)?.GetTutorialElement(target ?? "");
}
