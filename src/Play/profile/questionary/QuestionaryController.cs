/*
 * Decides when to ask the player a question and which one, and records what has been asked. A
 * shown scene or a call from another feature leads to TryShowQuestionary, which checks the pause,
 * picks a question and queues the preview window. CompleteQuestionary then notes the question and
 * restarts the pause. Progress is kept per set in the user's data, but the time of the last
 * question is shared by all sets.
 */
using core;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using popups;
using server;
using views;

namespace profile.questionary;

/// <summary>
/// Asks the player a question from time to time, and rewards the answer. From each set, players get one question for beginners, and then the others
/// in order.
/// </summary>
public sealed class QuestionaryController : BaseController, IDisposable
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("questionary_logger");

    public QuestionaryController() => SystemController.ViewManager.SceneShown += OnSceneShown;

    static QuestionaryModel Model => SystemModel.QuestionaryModel;
    static QuestionaryData Data => SystemController.User.questionaryData ??= new QuestionaryData();

    /// <summary>
    /// Also removes the queued action, which would otherwise still open a question afterwards.
    /// </summary>
    public void Dispose()
    {
        ActionSystemController.RemoveAction(Priority.ShowQuestionnaire);
        SystemController.ViewManager.SceneShown -= OnSceneShown;
    }

    /// <summary>Asks a question that belongs to another feature.</summary>
    public void ShowExternalQuestionary(string id)
    {
        // An inactive feature or an unknown id does nothing. The pause applies here as well, but
        // the scene does not matter.
        if (Model.Active && Model.AdditionalPools.Find(pools => pools.Id == id) is { } found) TryShowQuestionary(found);
    }

    /// <summary>Marks the question as completed, answered or not, and pauses before the next one.</summary>
    public void CompleteQuestionary(QuestionPoolsModel pools, QuestionPoolModel question)
    {
        _logger.LogInfo($"{pools.Id}: {question.Id} is done");
        Data.LastQuestionaryTime = ServerController.GetServerTimeInMilliseconds().ServerTime;
        GetProgress(pools).CompletedQuestions.Add(new QuestionaryPoolsData { Id = question.Id, Type = question.Type });
        SystemController.UserController.SaveUserData().Forget();
    }

    void OnSceneShown(Scene scene)
    {
        // The town check is also passed on as a function, because the scene can change while the
        // action waits.
        if (Model is { Active: true, BasePool: { } pools } && IsInTown()) TryShowQuestionary(pools, IsInTown);
    }

    /// <summary>Elsewhere, a question would interrupt a story.</summary>
    static bool IsInTown() => SystemController.ViewManager.CurrentScene == ViewManager.BaseMetaScene;

    static void TryShowQuestionary(QuestionPoolsModel pools, Func<bool>? isWanted = null)
    {
        // The pause is checked first because the search is not a pure query: it can create the
        // progress entry and change it. The question is picked now, not when the window opens.
        if (IsTooEarly() || FindQuestion(pools, GetProgress(pools)) is not { } question) return;
        ActionSystemController.AddAction(
            Priority.ShowQuestionnaire, _ => Show(pools, question), blockByLimit: false, canInvokeWithoutDelay: true, isWanted: isWanted);
    }

    /// <summary>
    /// The cast keeps the product from overflowing: 43,200 minutes are 2,592,000,000 milliseconds,
    /// more than an int holds.
    /// </summary>
    static bool IsTooEarly() =>
        Data.LastQuestionaryTime + Model.Countdown * (long)TimeUtility.MillisecondsInMinute >= ServerController.GetServerTimeInMilliseconds().ServerTime;

    static void Show(QuestionPoolsModel pools, QuestionPoolModel question) =>
        SystemController.ViewManager.Show<PlayerFormPreviewWindowController, PlayerFormWindowParams>(
            Window.PlayerFormPreviewWindow, new PlayerFormWindowParams(pools, question));

    static QuestionaryProgressData GetProgress(QuestionPoolsModel pools)
    {
        var progress = Data.ProgressData.Find(known => known.Id == pools.Id);
        if (progress == null) Data.ProgressData.Add(progress = new QuestionaryProgressData { Id = pools.Id });
        return progress;
    }

    static QuestionPoolModel? FindQuestion(QuestionPoolsModel pools, QuestionaryProgressData progress)
    {
        if (progress.AllCompleted) return null;
        if (!progress.CompletedQuestions.Exists(static done => done.Type == QuestionPoolType.Base))
        {
            // With the player at level 40, a beginners' question up to level 50 keeps this stage
            // open. If the highest limit is 30, an entry with Id "0" closes it.
            var forNewcomers = pools.Pools.FindAll(static question => question.Type == QuestionPoolType.Base);
            if (Pick(forNewcomers) is { } first) return first;
            // Questions for beginners can still follow, unless the player is past their levels.
            if (!forNewcomers.Exists(static question => question.Conditions?.MaxLevel > SystemController.User.MaxCompletedMatch3Level))
                progress.CompletedQuestions.Add(new QuestionaryPoolsData { Id = "0", Type = QuestionPoolType.Base });
            // If the stage was just closed, the other questions start with the next call.
            return null;
        }
        var left = pools.Pools.FindAll(static question => question.Type == QuestionPoolType.Loyal);
        // Comparing the type keeps a beginners' entry from removing another question with the same
        // Id.
        foreach (var done in progress.CompletedQuestions)
            if (left.FindIndex(question => done.Type == QuestionPoolType.Loyal && question.Id == done.Id) is var place and >= 0) left.RemoveAt(place);
        // Questions the player can't get yet still count as left, so the set stays open for them.
        progress.AllCompleted = left.Count == 0;
        return Pick(left);
    }

    /// <summary>
    /// Picks at random among the available questions, or returns null if there are none.
    /// </summary>
    static QuestionPoolModel? Pick(List<QuestionPoolModel> questions) =>
        questions.FindAll(IsAvailable) is { Count: > 0 } available ? available[Chance.Play.Next(available.Count)] : null;

    /// <summary>
    /// A negative level means no limit, and both limits are inclusive: 10 to 20 accepts 10 and 20
    /// but not 21. Listed packs must all be loaded; a missing or empty list passes.
    /// </summary>
    static bool IsAvailable(QuestionPoolModel question) => question.Conditions is not { } conditions
        || SystemController.User.MaxCompletedMatch3Level is var level
        && (conditions.CompletedLevel < 0 || level >= conditions.CompletedLevel) && (conditions.MaxLevel < 0 || level <= conditions.MaxLevel)
        && (conditions.PacksId?.TrueForAll(SystemController.ResourceManager.IsResourceGroupLoaded) ?? true);
}
