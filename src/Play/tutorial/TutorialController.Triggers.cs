using core;
using engine;
using engine.tasks;
using hud;
using level;
using model.config;
using model.tutorial;
using model.user;

namespace tutorial;

partial class TutorialController
{
    /// <summary>Seconds within which the next window of a sequence follows the previous one, including the time for loading a level.</summary>
    const float TimeBetweenWindows = 0.6f;

    /// <summary>The quests of the world and of events.</summary>
    readonly List<IQuestData> _questStores = [];

    bool _startLocked;

    /// <summary>Whether an icon has appeared that will be explained if it stays.</summary>
    bool _isAboutToTeach;

    /// <summary>Time at which the last window closed.</summary>
    double _windowGone = double.NegativeInfinity;

    /// <summary>The first tutorial that was triggered while none could start, and its trigger. Windows take precedence over icons.</summary>
    (TutorialModel Tutorial, StartCondition Condition)? _queriedTutorial;

    /// <summary>A window that will start a tutorial. Input is blocked while it opens.</summary>
    Window _awaitedWindow;

    /// <summary>Delays tutorials while rewards are still flying to the panels.</summary>
    public void SetTutorialLocked(bool locked)
    {
        if (_startLocked == locked) return;
        _startLocked = locked;
        if (locked) _queriedTutorial = null;
        // A player who skipped the animation is already in a window, or on the way to the next level. The icon is explained when they return.
        else if (!Views.IsShowingAnyWindow && !Features.Get<StartLevelController>().levelLoading
            || _queriedTutorial is not var (_, condition) || !IsIcon(condition)) StartQueried();
    }

    /// <summary>Lets the quests of an event start and end tutorials too.</summary>
    public void AddAdditionalQuestsListener(IQuestData quests)
    {
        _questStores.Add(quests);
        quests.QuestCompleted += CompleteQuest;
    }

    /// <summary>Whether a tutorial about this icon is still to come.</summary>
    public bool WillExplainIcon(string icon) => _liveTutorials.Exists(tutorial => tutorial.startConditions.Exists(condition =>
        condition is EventPanelIconCondition { id: var id } && CompareString(id, icon)));

    /// <summary>Ignores the case of the first letter, which may be lower-case in scripts.</summary>
    internal static bool CompareString(string left, string right) => ConvertString(left) == ConvertString(right);

    static bool IsIcon(StartCondition condition) => condition is EventPanelIconCondition or HudBottomIconCondition;

    void StartQueried()
    {
        if (_queriedTutorial is not var (tutorial, condition)) return;
        _queriedTutorial = null;
        if (TutorialConditions.AreTrue(condition) && TutorialConditions.IsStillThere(condition)) StartTutorial(tutorial);
    }

    static string ConvertString(string name) => name == "" ? "" : char.ToLowerInvariant(name[0]) + name[1..];

    void AddTriggers()
    {
        Views.WindowShowing += PreShowWindow;
        Views.WindowShown += PostShowWindow;
        Views.WindowHidden += PostHideWindow;
        Views.WindowFullHidden += OnWindowGone;
        Views.PanelShown += PostShowUiPanel;
        Views.PanelHidden += PostHideUiPanel;
        Views.ScenePreShown += PreShowScene;
        Views.SceneShown += PostShowScene;
        AddAdditionalQuestsListener(SystemController.User.quests);
        EventAggregator.AddListener<TutorialCustomStartEvent>(
            this, message => TryStart<CustomEventStartCondition>(condition => CompareString(condition.eventName, message.EventName)));
        EventAggregator.AddListener<EventStartedEvent>(
            this, message => TryStart<EventStartCondition>(condition => CompareString(condition.eventName, message.EventName)));
        EventAggregator.AddListener<EventIconShown>(
            this, message => TryStartWithIcon<EventPanelIconCondition>(condition => CompareString(condition.id, message.EventIconName)).Forget());
        EventAggregator.AddListener<HudBottomIconShown>(
            this, message => TryStartWithIcon<HudBottomIconCondition>(condition => CompareString(condition.id, message.IconName)).Forget());
    }

    void RemoveTriggers()
    {
        Views.WindowShowing -= PreShowWindow;
        Views.WindowShown -= PostShowWindow;
        Views.WindowHidden -= PostHideWindow;
        Views.WindowFullHidden -= OnWindowGone;
        Views.PanelShown -= PostShowUiPanel;
        Views.PanelHidden -= PostHideUiPanel;
        Views.ScenePreShown -= PreShowScene;
        Views.SceneShown -= PostShowScene;
        foreach (var quests in _questStores) quests.QuestCompleted -= CompleteQuest;
        EventAggregator.RemoveListener<TutorialCustomStartEvent>(this);
        EventAggregator.RemoveListener<EventStartedEvent>(this);
        EventAggregator.RemoveListener<EventIconShown>(this);
        EventAggregator.RemoveListener<HudBottomIconShown>(this);
    }

    void PreShowWindow(Window window)
    {
        TryStart<UiStartCondition>(condition => condition.preShow && IsNamed(condition.id, window));
        if (_startLocked || Find<UiStartCondition>(condition => !condition.onClose && IsNamed(condition.id, window)) is not var (tutorial, _)) return;
        if (!tutorial.steps.Exists(static step => step.highlights.Exists(static highlight => !highlight.disableBlackScreen))) return;
        _awaitedWindow = window;
        SetInputActive(false);
    }

    void PostShowWindow(Window window)
    {
        TryStart<UiStartCondition>(condition => !condition.onClose && IsNamed(condition.id, window));
        StopWaitingFor(window);
    }

    void PostHideWindow(Window window)
    {
        StopWaitingFor(window);
        TryStart<UiStartCondition>(condition => condition.onClose && IsNamed(condition.id, window));
    }

    void OnWindowGone(Window window)
    {
        _windowGone = Engine.Current.Clock.Time;
        StopWaitingFor(window);
        if (_startLocked || _isAboutToTeach) return;
        if (_queriedTutorial != null) StartUncovered().Forget();
        // The icons return with the panels. Without this, a window that needs no pause would open first.
        else if (IsIconToExplain()) WaitForQuiet().Forget();
    }

    /// <summary>Whether one of the event icons starts a tutorial when it appears.</summary>
    bool IsIconToExplain()
    {
        var icons = Features.All<IHaveHudIcons>().SelectMany(static feature => feature.GetHudIcons()).Select(static icon => icon.View).ToArray();
        return Find<EventPanelIconCondition>(condition => Array.Exists(icons, icon => CompareString(condition.id, icon))) != null;
    }

    /// <summary>Called when the window has opened, or cannot open any more.</summary>
    void StopWaitingFor(Window window)
    {
        if (window != _awaitedWindow) return;
        _awaitedWindow = Window.Empty;
        if (_currentTutorial == null) SetInputActive(true);
    }

    void PostShowUiPanel(UiPanel panel)
    {
        if (!Views.IsShowingAnyWindow) TryStart<UiPanelStartCondition>(condition => !condition.onClose && IsNamed(condition.id, panel));
    }

    void PostHideUiPanel(UiPanel panel)
    {
        if (!Views.IsShowingAnyWindow) TryStart<UiPanelStartCondition>(condition => condition.onClose && IsNamed(condition.id, panel));
    }

    void PreShowScene(Scene scene)
    {
        if (scene != Scene.Match3) TryStart<WorldStartCondition>(static condition => condition.enableInPreShow);
    }

    void PostShowScene(Scene scene)
    {
        if (scene != Scene.Match3) TryStart<WorldStartCondition>(static _ => true);
    }

    void CompleteQuest(string id) => TryStart<QuestStartCondition>(condition => CompareString(condition.id, id));

    static bool IsNamed<T>(string name, T value) where T : struct, Enum => CompareString(name, value.ToString());

    void TryStart<T>(Func<T, bool> isMeant) where T : StartCondition
    {
        if (Find(isMeant) is not var (tutorial, condition)) return;
        if (!_startLocked) StartTutorial(tutorial);
        else if (_queriedTutorial is not var (_, first) || IsIcon(first) && !IsIcon(condition)) _queriedTutorial = (tutorial, condition);
    }

    /// <summary>
    /// Starts a tutorial for an icon. Icons also reappear briefly between two windows and when the player leaves for a level, when a tutorial would
    /// block a window without the icon.
    /// </summary>
    async Task TryStartWithIcon<T>(Func<T, bool> isMeant) where T : StartCondition
    {
        if (Find(isMeant) is not var (_, condition)) return;
        if (Engine.Current.Clock.Time - _windowGone < TimeBetweenWindows)
        {
            await WaitForQuiet();
            if (Features.Get<TutorialController>() != this || Views.IsShowingAnyWindow || !TutorialConditions.IsStillThere(condition)) return;
        }
        if (!Features.Get<StartLevelController>().levelLoading) TryStart(isMeant);
    }

    /// <summary>Starts the tutorial of an icon that was covered by a window.</summary>
    async Task StartUncovered()
    {
        await WaitForQuiet();
        if (Features.Get<TutorialController>() != this || Views.IsShowingAnyWindow || _startLocked) return;
        if (!Features.Get<StartLevelController>().levelLoading) StartQueried();
    }

    /// <summary>
    /// Waits until no further window of a sequence can follow. Nothing opens automatically in the meantime, because explanations come first.
    /// </summary>
    async Task WaitForQuiet()
    {
        _isAboutToTeach = true;
        await Wait.Seconds(TimeBetweenWindows);
        _isAboutToTeach = false;
    }

    /// <summary>Returns the first tutorial that can start now, and the matching trigger.</summary>
    (TutorialModel Tutorial, StartCondition Condition)? Find<T>(Func<T, bool> isMeant) where T : StartCondition
    {
        if (!TutorialEnabled || _currentTutorial != null) return null;
        foreach (var tutorial in _liveTutorials.ToArray())
        {
            if (IsCompleted(tutorial)
                || tutorial.startConditions.OfType<T>().FirstOrDefault(one => isMeant(one) && TutorialConditions.AreTrue(one)) is not { } condition) continue;
            if (FindMissingView(tutorial) is not { } missing) return (tutorial, condition);
            TutorialLogger.LogWarn($"{tutorial.id} cannot be played: there is no {missing}");
            _liveTutorials.Remove(tutorial);
        }
        return null;
    }

    /// <summary>Returns a window or panel that the tutorial needs but that does not exist, or null.</summary>
    static string? FindMissingView(TutorialModel tutorial) => tutorial.steps
        .SelectMany(static step => step.highlights.OfType<GuiHighlight>().Select(static highlight => highlight.target)
            .Append(StepCompletion.GetView(step.completeCondition)))
        .FirstOrDefault(static name => name != "" && !GuiElementFinder.HasView(name));
}
