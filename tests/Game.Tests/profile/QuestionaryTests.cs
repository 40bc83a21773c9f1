/*
 * Tests the questionnaire: which question a player gets on entering the world, how answers are
 * selected, and that the reward is paid once. The constructor installs two questions in the
 * running game's model. Ask then enters the world, closes the preview if one opened and returns
 * the id of the question, and the tests use it to move through the list. The second test also
 * opens the question window itself and taps its rows.
 */
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using profile.questionary;
using views;
using static model.content.QuestionPoolType;

namespace tests.profile;

public sealed class QuestionaryTests : IDisposable
{
    readonly RunningGame _game = new();

    public QuestionaryTests()
    {
        foreach (string name in new[] { nameof(Window.PlayerFormPreviewWindow), nameof(Window.PlayerFormQuestionWindow) })
            _game.Content["gui", name] = AuthoredViews.Find(name);
        _game.Start();
        // The model is replaced after the start because it belongs to the running system.
        RunningGame.System.SystemModel.QuestionaryModel = new QuestionaryModel
        {
            Active = true, Countdown = 60, AnswerReward = RewardModel.OfCoins(10),
            BasePool = new QuestionPoolsModel
            {
                Id = "main", Pools =
                [
                    new() { Id = "early", Type = Base, Conditions = new EventConditions { MaxLevel = 20, CompletedLevel = 10 } },
                    new() { Id = "a", Type = Loyal, AnswersQuantity = 2, MaxAnswers = -1, DontShuffle = true,
                        Answers = [Answer("1"), Answer("2"), Answer("3"), Answer("none", isFinal: true)] },
                ],
            },
        };
    }

    static ViewManager Views => RunningGame.System.ViewManager;
    static UserData User => RunningGame.System.User;
    static QuestionaryController Questions => RunningGame.System.GameController.QuestionaryController;
    /// <summary>
    /// Reads the rows from the window each time, so the window must be open.
    /// </summary>
    static List<PlayerFormItemPresenter> Rows =>
        [.. Views.Get<PlayerFormQuestionWindowController>(Window.PlayerFormQuestionWindow)!.Node.AllBelow<PlayerFormItemPresenter>()];
    /// <summary>
    /// Joins the checked answers in the order of the rows, not of the taps.
    /// </summary>
    static string Chosen => string.Join(' ', Rows.Where(static row => row.Checked).Select(static row => row.AnswerModel.Locale));

    public void Dispose() => _game.Dispose();

    /// <param name="level">New players are asked between levels 10 and 20, and not later.</param>
    [Theory]
    [InlineData(5, null, null)]
    [InlineData(10, "early", "a")]
    [InlineData(21, null, "a")]
    public void Questions_come_one_at_a_time_until_none_is_left(int level, string? first, string? second)
    {
        User.MaxCompletedMatch3Level = level;
        Assert.Equal(first, Ask());
        // Closing a question counts as an answer, and there is no other one for an hour.
        if (first != null) Assert.Null(Ask());
        // Clears the time of the last question, which ends the waiting period. At level 21 the
        // first visit brings nothing and this second one brings "a".
        User.questionaryData!.LastQuestionaryTime = 0;
        Assert.Equal(second, Ask());
        User.questionaryData.LastQuestionaryTime = 0;
        Assert.Null(Ask());
        // At level 21 the pool counts as completed although "early" was never shown; at level 5
        // nothing was asked and it stays open.
        Assert.Equal(second != null, User.questionaryData.ProgressData[0].AllCompleted);
    }

    [Fact]
    public void As_many_answers_as_allowed_can_be_chosen_and_are_paid_once()
    {
        User.MaxCompletedMatch3Level = 21;
        Ask();
        var pools = RunningGame.System.SystemModel.QuestionaryModel.BasePool!;
        Views.Show<PlayerFormQuestionWindowController, PlayerFormWindowParams>(
            Window.PlayerFormQuestionWindow, new PlayerFormWindowParams(pools, pools.Pools[1]));
        _game.Step(90);
        // With two answers allowed, tapping "3" after "1 2" replaces the latest choice and gives
        // "1 3". The final answer "none" clears the others, and choosing "2" clears "none". A
        // second tap on "2" leaves nothing chosen.
        foreach (var (row, chosen) in new[] { (0, "1"), (1, "1 2"), (2, "1 3"), (3, "none"), (1, "2"), (1, ""), (0, "1") })
        {
            _game.Tap(Rows[row].Node.Position);
            Assert.Equal(chosen, Chosen);
        }
        int money = User.money.GetValue(MoneyData.Types.Hard);
        // The rows are excluded by their presenter, so that the button found is the one of the
        // window.
        var accept = Views.Get<PlayerFormQuestionWindowController>(Window.PlayerFormQuestionWindow)!.Node.AllBelow<Button>()
            .First(static button => button.Node.Name == "button" && button.Node.GetAbove<PlayerFormItemPresenter>() == null);
        _game.Tap(accept.Node.Position);
        // The second tap must not pay again: the balance grows by 10, not by 20.
        _game.Tap(accept.Node.Position);
        Assert.Equal(money + 10, User.money.GetValue(MoneyData.Types.Hard));
        Assert.Equal("a", User.questionaryData!.ProgressData[0].CompletedQuestions[^1].Id);
    }

    static QuestionPoolAnswerModel Answer(string text, bool isFinal = false) => new() { Locale = text, Final = isFinal };

    /// <summary>Enters the world, closes the question that is asked there, and returns it.</summary>
    string? Ask()
    {
        // As if the player had won levels since the last question.
        _game.Engine.Preferences.Delete("ReturnsSinceNews");
        var showing = Views.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
        // Gives the preview time to open; if it has not by then, the visit counts as one without a
        // question.
        _game.Step(120);
        if (!Views.IsShowing(Window.PlayerFormPreviewWindow)) return null;
        _game.Tap("closeButton");
        _game.StepUntil(static () => !Views.IsShowing(Window.PlayerFormPreviewWindow));
        // Closing has just added the question to the completed ones, so it is the last entry.
        return User.questionaryData!.ProgressData[0].CompletedQuestions[^1].Id;
    }
}
