/*
 * Collects the player's name, gender and age, shows how far the form is, and grants the configured
 * reward when a complete form is closed. PrepareLinks connects the controls and shows the choices
 * already stored. A change is first handed to the controller that keeps it, then reported, and
 * then UpdateProgress asks the form again and refreshes the bar, speech bubble and button. That
 * order matters, because the later steps read the user's data and not the control. Both buttons
 * lead to CloseWindow, which settles reward, name and saving.
 */
using System.Numerics;
using analytics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.user;
using rewards;
using sound;
using views;
using views.kit.bubbles;
using views.kit.flares;
using views.kit.recipes;
using views.texts;

namespace profile.questionary;

/// <summary>
/// The player's page in the guest book: a name, and optional facts. A character asks for what is missing, and a complete page earns a present.
/// </summary>
public sealed class PlayerFormWindowController : BaseUIController
{
    /// <summary>The bar always shows at least this much.</summary>
    const float LeastProgress = 0.075f;

    const float BarTime = 0.2f, BubbleTime = 0.25f, WidthTime = 0.5f, CharacterDelay = 0.1f, CharacterTime = 0.4f;

    [Bound] Sprite _selectedVariant, _unselectedVariant;
    [Bound] Button _completeButton, _closeButton, _progressTrigger;
    [Bound] TextField _nameText;
    [Bound] Label _typedText, _speechBubbleText;
    [Bound] HintPresenter _hintBubble;
    [Bound] List<Button> _genderButtons, _ageButtons;
    [Bound] FormMark _nameMark, _genderMark, _ageMark;
    [Bound] Slider _slider;
    [Bound] RewardItemPresenter _rewardPresenter;
    [Bound] RewardBubblePresenter _rewardTooltip;
    [Bound] Node _textItem, _character;
    [Bound] UIFlare _buttonFlare;

    readonly UserProfileEnterNameController _enterNameController = new();
    /// <summary>
    /// The latest change of the speech bubble, kept so that the next one can finish it before it
    /// starts.
    /// </summary>
    Sequence? _bubbleChange;

    static PlayerFormController Form => Features.Get<PlayerFormController>();
    static PlayerFormModel Model => SystemController.SystemModel.PlayerFormModel;
    static UserData User => SystemController.User;

    public override Task Show()
    {
        // A missing or default name leaves the field as it is, so the player isn't shown a name
        // they never chose.
        if (User.userProfile.userName is { } name && name != UserProfile.DEFAULT_USER_NAME) _nameText.SetText(name, notify: false);
        return base.Show();
    }

    public override Task Hide()
    {
        _rewardTooltip.Hide();
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _completeButton.Clicked.Add(CloseWindow);
        _closeButton.Clicked.Add(CloseWindow);
        // The bar starts at its minimum even if some fields are already filled; the first
        // UpdateProgress moves it to the real value.
        _slider.Value = LeastProgress;
        _rewardTooltip.Init(Model.RewardForCompleteAllFields, autoHide: true);
        _progressTrigger.Clicked.Add(OnProgressBarTap);
        _speechBubbleText.Text = GetTopText();
        InitName();
        // The position of a button in its list is compared with the number of the stored value, so
        // the buttons must be bound in the order of those numbers. The same holds for ages.
        InitChoice(_genderButtons, _genderMark, "gender", () => (int)User.playerFormData.Gender, Form.SelectGender);
        InitChoice(_ageButtons, _ageMark, "age", () => (int)User.playerFormData.Age, Form.SelectAge);
        // Zip stops at the shorter list, so surplus buttons keep the label they have.
        foreach (var (button, age) in _ageButtons.Zip(Model.Ages)) button.Node.GetBelow<Label>()!.Text = age;
        // Only the first reward is pictured here, while the tooltip gets the whole model. Without
        // a reward, or with an empty list, the picture is not initialised.
        if (Model.RewardForCompleteAllFields is { rewards: [var first, ..] }) _rewardPresenter.Init(first);
        UpdateCompleteButton();
    }

    /// <summary>
    /// Sends the answers as they are stored at this moment, so call it after a change. A missing
    /// name or image goes out as an empty string.
    /// </summary>
    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(
        "profile", action, User.userProfile.userName ?? "", User.userProfile.userImage ?? "", User.playerFormData.Gender.ToString(),
        User.playerFormData.Age.ToString());

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.Insert(0.2, _textItem.TweenScale(_textItem.Scale, 0.2f).From(Vector2.Zero).WithEase(Ease.OutBack));
        sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlide(_character, CharacterDelay, CharacterTime));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlideBack(_character, CharacterDelay, CharacterTime));
        if (_hintBubble.Shown) _hintBubble.Hide(force: true);
    }

    protected override void OnUpdate()
    {
        if (_hintBubble.Shown && Engine.Current.Input.WentUp()) _hintBubble.Hide();
    }

    /// <summary>Returns a text that asks for the first missing field.</summary>
    static string GetTopText() => TextTagsSetter.FindTags(
        LocalizationManager.GetTranslation(Form.GetMissingField() switch
        {
            FormField.Name => "tutorial_main_name",
            FormField.Gender => "tutorial_main_gender",
            FormField.Age => "tutorial_main_age",
            _ => "tutorial_main_end",
        }),
        User);

    void InitName()
    {
        _nameText.Check = CheckCharacter;
        _nameText.Focused.Add(() => Run(UserProfileEnterNameController.ReplaceOldName(_nameText)));
        _nameText.EditEnded.Add(CommitName);
    }

    /// <summary>
    /// Returns the character to accept it, or '\0' to reject it. A space at the start or after a
    /// trailing space is dropped without a hint; other faults are explained in the hint bubble. If
    /// that is already open, only its text changes.
    /// </summary>
    char CheckCharacter(string text, int index, char added)
    {
        if (added == ' ' && (text == "" || text[^1] == ' ')) return '\0';
        if (UserProfileEnterNameController.FindFault(_typedText.Font, text, added) is not { } fault) return added;
        _hintBubble.SetText(LocalizationManager.GetTranslation(fault));
        if (!_hintBubble.Shown) _hintBubble.Show();
        return '\0';
    }

    /// <summary>
    /// CheckCharacter allows one trailing space, since another word may follow, so it is trimmed
    /// off here.
    /// </summary>
    void CommitName(string name)
    {
        _enterNameController.EnterName(name.Trim());
        ReportAction("name");
        UpdateProgress();
    }

    /// <param name="field">Its name in statistics.</param>
    void InitChoice(List<Button> buttons, FormMark mark, string field, Func<int> read, Action<int> choose)
    {
        // The loop variables are new for each button, so each handler keeps its own index.
        foreach (var (index, button) in buttons.Index())
            button.Clicked.Add(() =>
            {
                // Has to come first: the report, the progress and Refresh all read the stored
                // value.
                choose(index);
                ReportAction(field);
                UpdateProgress();
                mark.Show();
                Refresh();
            });
        Refresh();

        void Refresh()
        {
            // Calls read again on each refresh, so the old choice loses its mark when a new one
            // gets it. A stored value that matches no index leaves all buttons unselected.
            foreach (var (index, button) in buttons.Index()) button.Node.GetBelow<Image>()!.Sprite = index == read() ? _selectedVariant : _unselectedVariant;
        }
    }

    void UpdateProgress()
    {
        // Most players have already entered their name elsewhere.
        if (Form.IsFieldCompleted(FormField.Name)) _nameMark.Show();
        else _nameMark.Hide();
        // The sound plays only if the form is ahead of what the bar shows now. Progress 0.5
        // against a bar at 0.075 plays it; progress 0 stays silent and the bar goes to 0.075.
        // Changing an answer that already counted is silent too once the bar has arrived.
        float progress = Form.FieldsProgress();
        if (progress > _slider.Value) SoundManager.Play(AudioClipType.progressbar);
        ReadyToUseAnimations.DOValue(_slider, Math.Max(progress, LeastProgress), BarTime);
        UpdateTopText();
        UpdateCompleteButton();
    }

    void UpdateTopText()
    {
        string text = GetTopText();
        if (_speechBubbleText.Text == text) return;
        // Finishing the running change brings the bubble back to full size before its scale is
        // read below. A scale read halfway would become the size that the bubble grows back to.
        _bubbleChange?.Complete();
        var scale = _textItem.Scale;
        _bubbleChange = new Sequence()
            .Append(_textItem.TweenScale(Vector2.Zero, BubbleTime).WithEase(Ease.InBack))
            .AppendCall(() => _speechBubbleText.Text = text)
            // The width takes longer than the height, so that the bubble wobbles.
            .Append(Grow(axis: 1, BubbleTime))
            .Join(Grow(axis: 0, WidthTime));

        // Writes only one axis of the scale, so that the two tweens can run together without
        // undoing each other.
        Tween Grow(int axis, float seconds) => To.Value(
            () => _textItem.Scale[axis], value => _textItem.Scale = _textItem.Scale.WithElement(axis, value), scale[axis], seconds, _textItem)
                .WithEase(Ease.OutBack);
    }

    /// <summary>
    /// Runs after every change, so the flare is started only when it is not moving yet. The tap
    /// area for the reward tooltip is active just while something is missing.
    /// </summary>
    void UpdateCompleteButton()
    {
        bool isComplete = Form.AllFieldsCompleted();
        _completeButton.Interactable = isComplete;
        _progressTrigger.Node.ActiveSelf = !isComplete;
        if (!isComplete) _buttonFlare.StopMoving();
        else if (!_buttonFlare.IsMoving) _buttonFlare.StartMoving();
    }

    void OnProgressBarTap()
    {
        ReportAction("bubble");
        _rewardTooltip.Show();
    }

    void CloseWindow()
    {
        // The state of the form decides, not the button: closing a complete form with the close
        // button also counts as "accept" and earns the reward. It is read before a default name
        // can be set below.
        bool isComplete = Form.AllFieldsCompleted();
        ReportAction(isComplete ? "accept" : "skip");
        if (isComplete && Model.RewardForCompleteAllFields is { } reward)
            Features.Get<RewardController>().ApplyReward(
                new RewardWindowParameter { RewardModel = reward, RewardSource = RewardSource.PLAYER_FORM_WINDOW },
                needWindow: true, new RewardStatisticData("player_form", ""));
        // Comes after the report, so that statistics show the name as the player left it.
        if (!Form.IsFieldCompleted(FormField.Name)) Form.SetDefaultName();
        SystemController.UserController.SaveUserData().Forget();
        Close();
    }
}
