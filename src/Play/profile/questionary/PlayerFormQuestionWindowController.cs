/*
 * Builds a list of answers for the question in Argument, keeps the chosen ones within the limit
 * and ends with a reward or without one. ShowQuestion clones a row for each answer that
 * ChooseAnswers returns, and each tap goes through Choose, which updates the ticks, the dimming
 * and the buttons. The ticks on the rows are the only record of the choice; Chosen reads them
 * afresh each time. Answer and GiveUp both complete the question, and _isDone lets only the first
 * of them run.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using views.kit.bubbles;
using views.texts;

namespace profile.questionary;

/// <summary>A question and its answers. One answer may exclude all others; of these, the player can choose as many as the question allows.</summary>
public sealed class PlayerFormQuestionWindowController : PlayerFormWindowBase
{
    /// <summary>Number of visible rows, and the height of each.</summary>
    const int VISIBLE_ITEMS = 6;

    const float RowHeight = 94;

    [Bound] Label _questionText, _descriptionText;
    [Bound] PlayerFormItemPresenter _item;
    [Bound] Node _content;
    [Bound] RewardItemPresenter _rewardItem;

    /// <summary>Explains why the button is still disabled.</summary>
    [Bound] TextBubblePresenter _buttonBubblePresenter;

    /// <summary>The second button covers the first until an answer is chosen.</summary>
    [Bound] Button _button, _fakeButton, _closeButton;

    readonly List<PlayerFormItemPresenter> _items = [];
    /// <summary>
    /// The answer ticked last, which is the first to go when the limit is exceeded. It may have
    /// been unticked since.
    /// </summary>
    PlayerFormItemPresenter? _previousSelectedItem;
    bool _isDone;

    IEnumerable<PlayerFormItemPresenter> Chosen => _items.Where(static item => item.Checked);
    /// <summary>
    /// A negative number means that there is no limit.
    /// </summary>
    int Limit => Argument.Question.AnswersQuantity;

    protected override void ShowQuestion()
    {
        _questionText.Text = TextTagsSetter.FindTags(LocalizationManager.GetTranslation(Argument.Question.Question), SystemController.User);
        _descriptionText.Node.ActiveSelf = Limit > 1;
        _descriptionText.Text = LocalizationManager.GetTranslation("questionnaire_2_answer_limit_text")
            .Replace("{0}", Limit.ToString(CultureInfo.InvariantCulture));
        _buttonBubblePresenter.Init(LocalizationManager.GetTranslation("questionnaire_2_accept_button_locked"), autoHide: true);
        if (SystemController.SystemModel.QuestionaryModel.AnswerReward is { rewards: [var reward, ..] }) _rewardItem.Init(reward);
        foreach (var answer in ChooseAnswers(Argument.Question))
        {
            var item = _item.Node.Clone(_content).Require<PlayerFormItemPresenter>();
            item.Node.ActiveSelf = true;
            item.Init(answer);
            item.Clicked += Choose;
            _items.Add(item);
        }
        // Shortens the window by the unused rows: 4 answers take off (6 - 4) * 94 = 188, while 6
        // or more leave the size unchanged.
        Node.Size -= new Vector2(0, Math.Max(VISIBLE_ITEMS - _items.Count, 0) * RowHeight);
        _button.Clicked.Set(Answer);
        _fakeButton.Clicked.Set(_buttonBubblePresenter.Show);
        _closeButton.Clicked.Set(GiveUp);
        UpdateButtons();
    }

    protected override void Report(string action) => Report(action, tapped: null);

    /// <summary>Returns the answers to show. The exclusive answer is always included, and last.</summary>
    static QuestionPoolAnswerModel[] ChooseAnswers(QuestionPoolModel question)
    {
        var answers = question.Answers.ToArray();
        // With a fixed order and no maximum, the list is returned as configured, and the exclusive
        // answer keeps its configured place.
        if (question is { DontShuffle: true, MaxAnswers: < 0 }) return answers;
        var alone = answers.LastOrDefault(static answer => answer.Final);
        var others = answers.Where(answer => answer != alone).ToArray();
        // Shuffled even when the order is fixed, so that the cut below keeps a random selection.
        // The sort then restores the configured order. The maximum does not count the exclusive
        // answer: with a maximum of 5 and 8 others, 5 of them and the exclusive one are shown.
        others.Shuffle();
        if (question.MaxAnswers >= 0) others = others[..Math.Min(question.MaxAnswers, others.Length)];
        if (question.DontShuffle) Array.Sort(others, (a, b) => question.Answers.IndexOf(a) - question.Answers.IndexOf(b));
        return alone == null ? others : [.. others, alone];
    }

    /// <summary>
    /// Handles a tap in a strict order: make room, toggle the answer, clear what it excludes, then
    /// dim and report the result. With a limit of 2 and A, then B chosen, tapping C unticks B and
    /// leaves A and C. With a limit of 1, each new answer simply replaces the old one.
    /// </summary>
    void Choose(PlayerFormItemPresenter item)
    {
        bool isAlone = item.AnswerModel.Final;
        // If too many are chosen, the new one replaces the previous one.
        if (!item.Checked && !isAlone && Limit >= 0 && Chosen.Where(static other => !other.AnswerModel.Final).ToList() is { Count: > 0 } others
            && others.Count >= Limit)
            (_previousSelectedItem is { Checked: true } last ? last : others[^1]).Checked = false;
        item.Checked = !item.Checked;
        if (item.Checked)
        {
            _previousSelectedItem = item;
            // An exclusive answer clears the ordinary ones, and an ordinary answer clears the
            // exclusive one.
            foreach (var other in _items.Where(other => other.AnswerModel.Final != isAlone)) other.Checked = false;
        }
        var chosen = Chosen.ToList();
        bool isFull = chosen.Exists(static one => one.AnswerModel.Final) || Limit >= 0 && chosen.Count >= Limit;
        // The exclusive answer is never dimmed, because it can be chosen however many others are
        // ticked.
        foreach (var other in _items) other.Dim(isFull && !other.Checked && !other.AnswerModel.Final);
        Report("choose", item);
        UpdateButtons();
    }

    void UpdateButtons()
    {
        _button.Interactable = Chosen.Any();
        _fakeButton.Node.ActiveSelf = !_button.Interactable;
    }

    void Answer()
    {
        // Shared with GiveUp, so a second tap can neither give the reward again nor complete the
        // question twice.
        if (_isDone) return;
        _isDone = true;
        Report("accept");
        if (SystemController.SystemModel.QuestionaryModel.AnswerReward is { } reward)
        {
            Features.Get<RewardController>().ApplyReward(
                new RewardWindowParameter
                {
                    PresentType = PresentType.Present_3, RewardModel = new RewardModel { id = "Questionary", rewards = reward.rewards },
                    RewardSource = RewardSource.REWARD,
                    RewardsWindowVFXTypes = [],
                }, needWindow: true, new RewardStatisticData("questionary", "Questionary"), withHideWindow: ThisWindow);
        }
        CompleteQuestion();
    }

    void GiveUp()
    {
        if (_isDone) return;
        _isDone = true;
        Report("close");
        Close();
        CompleteQuestion();
    }

    void Report(string action, PlayerFormItemPresenter? tapped)
    {
        // Both lists follow the order on screen, not the order of the taps. The places count from
        // 0 among the answers shown, which may differ from the configured ones.
        string chosen = string.Join(',', Chosen.Select(static item => item.AnswerModel.Locale)),
            places = string.Join(',', Chosen.Select(item => _items.IndexOf(item)));
        string shown = string.Join(',', _items.Select(static item => item.AnswerModel.Locale));
        if (tapped == null) StatisticController.SendActionsEvent("form_window", action, Argument.Question.Id, "", chosen, places, Argument.PoolId, shown);
        else StatisticController.SendActionsEvent("form_window", action, tapped.Checked ? 1 : 0, _items.IndexOf(tapped),
            Argument.Question.Id, tapped.AnswerModel.Locale, chosen, places, Argument.PoolId, shown);
    }
}
