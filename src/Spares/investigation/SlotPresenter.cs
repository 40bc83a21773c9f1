using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using engine.ui.layout;
using model.content;
using views;

namespace spares.investigation;

/// <summary>
/// A place in a picture with a question. The answers are in a bubble next to it. The right one moves to the place itself, and the number of attempts
/// decides the reward.
/// </summary>
public sealed partial class SlotPresenter : BaseViewCoreController
{
    [Bound] Button _slotButton, _textBubbleButton, _doneButton;
    [Bound] Node _variantsPanel, _variantsPanelTail, _textDescription, _textTail;
    [Bound] Label _textDescriptionValue;
    [Bound] AnswerPresenter _answerPrefab;
    [Bound] float _tweenTime = 0.3f;

    readonly List<AnswerPresenter> _answerPresenters = [];
    Slot _slot = null!;
    SlotPresenter? _nextSlot;
    AnswerPresenter? _currentSelectedAnswer;
    Tween? _textDescriptionTween, _variantsPanelTween;

    public event Action<SlotPresenter>? Completed, Activated, Clicked, TextBubbleClicked;
    public event Action<SlotPresenter, AnswerPresenter>? AnswerClicked;

    /// <summary>Raised with whether the answer was right.</summary>
    public event Action<SlotPresenter, AnswerPresenter, bool>? AnsweredRight, AnsweredWrong;

    public bool IsCompleted { get; private set; }

    /// <summary>Number of wrong answers before the last one; -1 before the first.</summary>
    public int Attempts { get; private set; } = -1;

    public bool CompleteAnimationInProcess { get; private set; }

    /// <summary>The picture of the right answer, once it is found.</summary>
    public Sprite? AnswerSprite { get; private set; }

    /// <summary>Whether the answers are currently shown.</summary>
    public bool Active { get; private set; }

    /// <summary>Whether the player can see the place.</summary>
    public bool Founded { get; private set; }

    public string DialogId => _slot.StartDialogId;
    public Phrase? Phrase => _slot.Phrase;

    /// <summary>Depends on the number of attempts; null before the first.</summary>
    public MoneyRewardItem? Reward => _slot.AttemptRewards.ElementAtOrDefault(Attempts);

    public IReadOnlyList<AnswerPresenter> Answers => _answerPresenters;

    bool AnyTweenInProcess => _textDescriptionTween is { IsActive: true } || _variantsPanelTween is { IsActive: true };

    public SlotPresenter Clone(Node parent, Vector2 position, Slot slot, SlotPresenter? nextSlot)
    {
        var copy = Node.Clone(parent).Require<SlotPresenter>();
        copy.Node.ActiveSelf = true;
        copy.Node.AnchoredPosition = position;
        copy.Init(slot, nextSlot);
        return copy;
    }

    /// <param name="slot">The question at this place.</param>
    /// <param name="nextSlot">Becomes visible when this one is solved.</param>
    public void Init(Slot slot, SlotPresenter? nextSlot)
    {
        (_slot, _nextSlot) = (slot, nextSlot);
        if (SystemController.LocaleController.TryGetTranslation(slot.LocalizationKey, out string text)) _textDescriptionValue.Text = text;
        _slotButton.Clicked.Add(() => Clicked?.Invoke(this));
        _textBubbleButton.Clicked.Add(() => TextBubbleClicked?.Invoke(this));
        _doneButton.Clicked.Add(CheckSelected);
        foreach (var answer in slot.Answers)
        {
            var presenter = _answerPrefab.Clone(_variantsPanel, answer);
            presenter.Clicked += () => Select(presenter);
            _answerPresenters.Add(presenter);
        }
        _doneButton.Node.MoveToFront();
        PlaceAnswersBubble();
        SetFounded(false);
        PlaceDescriptionBubble();
    }

    public void SetFounded(bool founded) => _slotButton.Node.ActiveSelf = Founded = founded;

    public void SetActive()
    {
        SetFounded(true);
        Activated?.Invoke(this);
    }

    /// <param name="force">Whether to skip the animation.</param>
    /// <param name="withDelay">Whether to wait until another bubble has disappeared.</param>
    public void EnableTextBubble(bool enabled, bool force, bool withDelay)
    {
        bool isShown = enabled && !IsCompleted;
        if (!isShown) _textDescription.MoveToBack();
        _textDescriptionTween = Scale(_textDescription, isShown, withDelay);
        if (force) _textDescriptionTween.Complete();
    }

    /// <inheritdoc cref="EnableTextBubble"/>
    public void Expand(bool withDelay)
    {
        Active = true;
        LayoutStage.Rebuild(_variantsPanel);
        _variantsPanelTween = Scale(_variantsPanel, isShown: true, withDelay);
    }

    /// <inheritdoc cref="EnableTextBubble"/>
    public void Collapse(bool force)
    {
        _variantsPanel.MoveToBack();
        Active = false;
        _variantsPanelTween = Scale(_variantsPanel, isShown: false, withDelay: false);
        if (force) _variantsPanelTween.Complete();
    }

    public void CheckVariant(AnswerPresenter answer)
    {
        Attempts++;
        answer.SetUnClickable();
        bool isRight = _answerPresenters.IndexOf(answer) == _slot.RightAnswerIndex;
        if (isRight) Complete(answer);
        (isRight ? AnsweredRight : AnsweredWrong)?.Invoke(this, answer, isRight);
        if (!isRight) answer.SetWrong();
    }

    void Select(AnswerPresenter answer)
    {
        if (CompleteAnimationInProcess || AnyTweenInProcess) return;
        foreach (var other in _answerPresenters) other.Selected = other == answer;
        _currentSelectedAnswer = answer;
        AnswerClicked?.Invoke(this, answer);
    }

    void CheckSelected()
    {
        if (_currentSelectedAnswer is not { } answer) return;
        _currentSelectedAnswer = null;
        CheckVariant(answer);
        answer.Selected = false;
    }

    /// <summary>Moves the answer from the others to the place of the question.</summary>
    void Complete(AnswerPresenter answer)
    {
        (CompleteAnimationInProcess, IsCompleted, AnswerSprite) = (true, true, answer.Sprite);
        // The others do not move.
        foreach (var layout in _variantsPanel.Components.OfType<LayoutPart>()) layout.Enabled = false;
        var way = answer.CompleteAnimation();
        answer.Node.SetParent(_slotButton.Node);
        foreach (var picture in _slotButton.Node.Components.OfType<Image>()) picture.Enabled = false;
        way.Append(answer.MoveTo(_slotButton.Node.Position, 0.5f)).AppendCall(answer.SetRight).AppendInterval(1).AppendCall(() =>
        {
            _nextSlot?.SetActive();
            CompleteAnimationInProcess = false;
            Completed?.Invoke(this);
            Collapse(force: false);
        });
    }

    Tween Scale(Node bubble, bool isShown, bool withDelay) =>
        bubble.TweenScale(isShown ? 1 : 0, _tweenTime).WithEase(isShown ? Ease.OutBack : Ease.InBack).After(isShown && withDelay ? _tweenTime / 2 : 0);
}
