using core;
using engine;
using engine.tasks;
using level;
using model.config;
using model.tutorial;
using model.user;

namespace tutorial;

/// <summary>The moments at which tutorials begin.</summary>
partial class TutorialController
{
    /// <summary>The world's quests, and those of events.</summary>
    readonly List<IQuestData> _questStores = [];

    /// <summary>Seconds within which the next window of a way follows the last one: a level has to be read first.</summary>
    const float TimeBetweenWindows = 0.6f;

    bool _startLocked;

    /// <summary>Since the player has come to this scene.</summary>
    bool _hasTaught;

    /// <summary>An icon has turned up that is explained if it stays.</summary>
    bool _isAboutToTeach;

    /// <summary>When the last window has gone.</summary>
    double _windowGone = double.NegativeInfinity;

    /// <summary>The first one whose moment came while nothing could begin, and what it began with. That of a window goes before that of an icon.</summary>
    (TutorialModel Tutorial, StartCondition Condition)? _queriedTutorial;

    /// <summary>A tutorial will begin with this window, so nothing can be touched while it comes in.</summary>
    Window _awaitedWindow;

    /// <summary>Has tutorials wait while things still fly to the panels.</summary>
    public void SetTutorialLocked(bool locked)
    {
        if (_startLocked == locked) return;
        _startLocked = locked;
        if (locked) _queriedTutorial = null;
        // A player who had his gains hurry is in a window already, and may be on his way to the next level. The icon is explained when he is back.
        else if (!Views.IsShowingAnyWindow || _queriedTutorial is not var (_, condition) || !IsIcon(condition)) StartQueried();
    }

    static bool IsIcon(StartCondition condition) => condition is EventPanelIconCondition or HudBottomIconCondition;

    void StartQueried()
    {
        if (_queriedTutorial is not var (tutorial, condition)) return;
        _queriedTutorial = null;
        if (TutorialConditions.AreTrue(condition) && TutorialConditions.IsStillThere(condition)) StartTutorial(tutorial);
    }

    /// <summary>Quests of an event begin and end tutorials like those of the world.</summary>
    public void AddAdditionalQuestsListener(IQuestData quests)
    {
        _questStores.Add(quests);
        quests.QuestCompleted += CompleteQuest;
    }

    /// <summary>The names in scripts may begin with a small letter.</summary>
    internal static bool CompareString(string left, string right) => ConvertString(left) == ConvertString(right);

    static string ConvertString(string name) => name == "" ? "" : char.ToLowerInvariant(name[0]) + name[1..];

    void AddTriggers()
    {
        Views.WindowShowing += PreShowWindow;
        Views.WindowShown += PostShowWindow;
        Views.WindowHidden += PostHideWindow;
        Views.WindowFullHidden += OnWindowGone;
        Views.PanelShown += PostShowUiPanel;
        Views.PanelHidden += PostHideUiPanel;
        Views.SceneShowing += LeaveScene;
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
        Views.SceneShowing -= LeaveScene;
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
        if (_queriedTutorial != null && !_startLocked && !_hasTaught && !_isAboutToTeach) StartUncovered().Forget();
    }

    /// <summary>The window has come, or never will.</summary>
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

    void LeaveScene(Scene scene) => _hasTaught = false;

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
    /// Icons also come back for a moment between two windows and as the player leaves for a level. A lesson that began then would lock a window
    /// that does not have the icon. One lesson is enough for once: the next icon still lies there when the player comes back.
    /// </summary>
    async Task TryStartWithIcon<T>(Func<T, bool> isMeant) where T : StartCondition
    {
        if (_hasTaught || Find(isMeant) is not var (_, condition)) return;
        if (Engine.Current.Clock.Time - _windowGone < TimeBetweenWindows)
        {
            await WaitForQuiet();
            if (Features.Get<TutorialController>() != this || Views.IsShowingAnyWindow || !TutorialConditions.IsStillThere(condition)) return;
        }
        if (!Features.Get<StartLevelController>().levelLoading) TryStart(isMeant);
    }

    /// <summary>The player has closed the window that was over an icon which is still to be explained.</summary>
    async Task StartUncovered()
    {
        await WaitForQuiet();
        if (Features.Get<TutorialController>() != this || Views.IsShowingAnyWindow || _startLocked) return;
        if (!Features.Get<StartLevelController>().levelLoading) StartQueried();
    }

    /// <summary>The next window of a way would have come by then. Meanwhile nothing opens by itself: what is explained comes after its lesson.</summary>
    async Task WaitForQuiet()
    {
        _isAboutToTeach = true;
        await Wait.Seconds(TimeBetweenWindows);
        _isAboutToTeach = false;
    }

    /// <summary>The first tutorial that can begin now, with the condition that it fulfils.</summary>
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

    /// <summary>A window or panel that the tutorial leads to and that nobody has made.</summary>
    static string? FindMissingView(TutorialModel tutorial) => tutorial.steps
        .SelectMany(static step => step.highlights.OfType<GuiHighlight>().Select(static highlight => highlight.target)
            .Append(StepCompletion.GetView(step.completeCondition)))
        .FirstOrDefault(static name => name != "" && !GuiElementFinder.HasView(name));
}
