/*
 * Turns one completion condition into a task that a step can await. The constructor subscribes to
 * the events that the condition's type calls for, and their handlers call Complete when the value
 * is the one meant. Each subscription adds its own removal to _stop, which Dispose runs, so an
 * instance has to be disposed once its step is over. Cancelling the token cancels the task
 * instead.
 */
using System.Globalization;
using core;
using engine.tasks;
using model.config;
using model.tutorial;
using model.user;
using static model.tutorial.CompleteCondition.ConditionType;

namespace tutorial;

/// <summary>Waits for the event that ends a step. Reacts within the event, so that the next step misses nothing.</summary>
sealed class StepCompletion : BaseController, IDisposable
{
    /// <summary>
    /// Created without asynchronous continuations, so an awaiter can resume inside TrySetResult,
    /// while the event is still being raised. The Try methods let the first outcome win and ignore
    /// later ones.
    /// </summary>
    readonly TaskCompletionSource _done = new();
    readonly string _target;
    readonly IReadOnlyList<IQuestData> _questStores;
    Action? _stop;

    /// <param name="questStores">Sources of quests that may be completed.</param>
    /// <param name="cancel">Stops waiting.</param>
    public StepCompletion(CompleteCondition condition, IReadOnlyList<IQuestData> questStores, CancellationToken cancel)
    {
        _questStores = questStores;
        _target = condition.target;
        // A token that is already cancelled runs this callback at once, so Task can be cancelled
        // before the constructor returns.
        var registration = cancel.Register(() => _done.TrySetCanceled(cancel));
        _stop = () => registration.Dispose();
        // Comes last because the cases read _target and _questStores and add to _stop.
        Listen(condition.type, cancel);
    }

    public Task Task => _done.Task;

    /// <summary>Ends a step that waits for a tap.</summary>
    public void Complete() => _done.TrySetResult();

    /// <summary>
    /// Only unsubscribes: a Task that is still pending is neither completed nor cancelled by it.
    /// </summary>
    public void Dispose() => _stop?.Invoke();

    /// <summary>Returns the window or panel that the step waits for, or an empty text.</summary>
    public static string GetView(CompleteCondition? condition) =>
        condition is { type: openWindow or closeWindow or showWindow or fullCloseWindow or openPanel or closePanel } ? condition.target : "";

    void Listen(CompleteCondition.ConditionType type, CancellationToken cancel)
    {
        var (views, loader) = (SystemController.ViewManager, SystemController.LoaderController);
        switch (type)
        {
            // Has no event to subscribe to; the step ends when Complete is called from outside.
            case soft: break;
            case openWindow: Listen<Window>(call => views.WindowShown += call, call => views.WindowShown -= call, IsTarget); break;
            case closeWindow: Listen<Window>(call => views.WindowHidden += call, call => views.WindowHidden -= call, IsTarget); break;
            case showWindow: Listen<Window>(call => views.WindowShowing += call, call => views.WindowShowing -= call, IsTarget); break;
            case fullCloseWindow: Listen<Window>(call => views.WindowFullHidden += call, call => views.WindowFullHidden -= call, IsTarget); break;
            case openPanel: Listen<UiPanel>(call => views.PanelShown += call, call => views.PanelShown -= call, IsTarget); break;
            case closePanel: Listen<UiPanel>(call => views.PanelHidden += call, call => views.PanelHidden -= call, IsTarget); break;
            // Ignores _target, as the scene is fixed.
            case startMatch3:
                Listen<Scene>(
                    call => views.SceneShowing += call, call => views.SceneShowing -= call, static scene => scene == Scene.Match3);
                break;
            case openScene: Listen<Scene>(call => views.SceneShown += call, call => views.SceneShown -= call, IsAnyOrTarget); break;
            case hidingScene: Listen<Scene>(call => views.SceneHidden += call, call => views.SceneHidden -= call, IsAnyOrTarget); break;
            case startLoad: Listen<Scene>(call => loader.Showing += call, call => loader.Showing -= call, static _ => true); break;
            case completeQuest:
                // A quest from one of the stores is enough, and the target "any" accepts every id.
                foreach (var quests in _questStores)
                    Listen<string>(call => quests.QuestCompleted += call, call => quests.QuestCompleted -= call, id => _target == "any" || _target == id);
                break;
            case selectStartBooster: ListenToBoosters(); break;
            case customEvent:
                EventAggregator.AddListener<TutorialCustomEvent>(this, message => CompleteIf(TutorialController.CompareString(message.EventName, _target)));
                // The listener is registered under this instance, so its removal needs no
                // delegate.
                _stop += () => EventAggregator.RemoveListener<TutorialCustomEvent>(this);
                break;
            // The target holds seconds here, read alike under every locale: "1.5" is one and a
            // half. The token, not Dispose, cuts this wait short.
            case timeOut: CompleteIn(float.Parse(_target, CultureInfo.InvariantCulture), cancel).Forget(); break;
            default: throw new InvalidDataException($"Unknown completion condition {type}");
        }
    }

    void Listen<T>(Action<Action<T>> add, Action<Action<T>> remove, Func<T, bool> isMeant)
    {
        // Kept in a variable because the removal must get the same delegate that was added.
        Action<T> call = value => CompleteIf(isMeant(value));
        add(call);
        _stop += () => remove(call);
    }

    void ListenToBoosters()
    {
        foreach (var booster in SystemController.User.start_boosters)
        {
            // Each pass captures its own booster, so every removal reaches the booster that was
            // subscribed to.
            booster.SelectionChanged += Select;
            _stop += () => booster.SelectionChanged -= Select;
        }

        // Deselecting ends the step too, whatever the type of the booster.
        void Select(model.content.boosters.TYPE type, bool isSelected) => Complete();
    }

    async Task CompleteIn(float seconds, CancellationToken cancel)
    {
        await Wait.Seconds(seconds, cancel);
        Complete();
    }

    void CompleteIf(bool isMeant)
    {
        if (isMeant) Complete();
    }

    /// <summary>
    /// Compares the name of the enum member with the target, as in Scene.Match3 and "Match3".
    /// </summary>
    bool IsTarget<T>(T value) where T : struct, Enum => TutorialController.CompareString(value.ToString(), _target);
    bool IsAnyOrTarget(Scene scene) => TutorialController.CompareString(_target, "any") || IsTarget(scene);
}
