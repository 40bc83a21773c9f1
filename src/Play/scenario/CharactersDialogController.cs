/*
 * Plays a dialogue by moving _currentPhraseIndex through the phrases of one branch.
 * HandleArguments picks the branch and the first phrase, and each tap then completes the running
 * text, starts ShowPhrase for the next index or closes the window. ShowPhrase brings in the
 * characters and the picture while Say fills the bubble beside it. Both remember the index they
 * began with and give up after a wait once it has changed, so a slow load cannot overwrite a later
 * phrase.
 */
using analytics;
using core;
using engine;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using sound;
using views;
using views.kit.recipes;
using views.resources;
using views.texts;

namespace scenario;

/// <summary>
/// Shows a dialogue, phrase by phrase. A tap completes the text of a phrase, or continues with the next one. Parts that cannot be shown are skipped,
/// so that the player always reaches the end.
/// </summary>
public sealed class CharactersDialogController : BaseUIController<CharacterDialogParameters>, IPointerClick, ITutorialWindowTarget
{
    const float BubbleDelay = 0.2f, TextDelay = 0.2f, FadeTime = 0.3f, LettersPerSecond = 79;

    /// <summary>Speaks the lines without another character.</summary>
    const string Narrator = "Vuz";

    [Bound] Label _characterSpeech, _speakerLeftName, _speakerRightName;
    [Bound] Node _speakerLeftNamePanel, _speakerRightNamePanel, _leftTail, _rightTail, _speechBubble, _tapText, _shade;

    /// <summary>First the left side, then the right side.</summary>
    [Bound] List<DialogParticipantsPresenter> _participants;

    /// <summary>Parent and frame for the picture of a phrase.</summary>
    [Bound] Node _dialogImageParent, _dialogImage;
    [Bound] AnimationLinks _animationLinks;
    [Bound] Button _skipButton;

    readonly List<ICachedResource> _loadedResources = [];
    /// <summary>
    /// Starts as an empty branch, so that Hide can read an Id even if HandleArguments found nothing
    /// to show and closed the window.
    /// </summary>
    DialogBranch _currentBranch = new();
    int _currentPhraseIndex;
    Tween? _textTween;
    Action? _onSkipAction;
    Action<int>? _onLine;
    string _shownImageId = "";

    /// <summary>Sets whether the dialogue takes taps. If not, they reach what is behind it.</summary>
    public void SetInputActive(bool active) => CanvasGroup!.TakesTaps = active;

    public Node? GetTutorialElement(string elementName) => Node;

    public override async Task Hide()
    {
        StatisticController.SendActionsEvent("dialog", "hide", _currentBranch.Id);
        // The receiver and the skip action are told before the hiding is awaited, so they run
        // while the window is still visible.
        TellReceiver();
        _onSkipAction.Tell();
        await base.Hide();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!Shown || HideInProcess) return;
        // Completing also runs the tween's OnComplete, which stops the mouths. In the first 0.4
        // seconds of a phrase its text tween does not exist yet, so a tap then goes straight to
        // the next phrase.
        if (_textTween is { IsActive: true }) _textTween.Complete();
        else if (_currentPhraseIndex + 1 < _currentBranch.Phrases.Count)
        {
            _currentPhraseIndex++;
            ShowPhrase().Forget();
        }
        else Close();
    }

    protected override void PrepareLinks()
    {
        _skipButton.Clicked.Add(Close);
        // The newspaper has already darkened the world, and must stay readable.
        _shade.ActiveSelf = !SystemController.ViewManager.IsShowing(Window.TerritoryPreview);
    }

    protected override void MakeShowAnimation(Sequence sequence) => sequence.Insert(0, _animationLinks.GetSequence());

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, CanvasGroup!.TweenAlpha(0, FadeTime));

    protected override void HandleArguments(CharacterDialogParameters? argument)
    {
        argument ??= new CharacterDialogParameters();
        _onSkipAction = argument.OnSkipAction;
        // A custom branch takes precedence over the id. An unknown id and a branch without phrases
        // end the same way, with an error and a closed window, so later code can rely on at least
        // one phrase.
        if ((argument.Branch ?? SystemController.SystemModel.DialogsModel.GetDialogModelById(argument.DialogId)) is not { Phrases.Count: > 0 } branch)
        {
            Log.Error($"The dialogue '{argument.Branch?.Id ?? argument.DialogId}' has no phrases");
            Close();
            return;
        }
        _currentBranch = branch;
        _onLine = argument.OnLine;
        // A first line beyond the end shows the last phrase: 12 in a dialogue of 5 phrases becomes
        // index 4.
        _currentPhraseIndex = Math.Min(argument.FirstLine, branch.Phrases.Count - 1);
        StatisticController.SendActionsEvent("dialog", "show", branch.Id);
        ShowPhrase().Forget();
    }

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResources(_loadedResources);

    /// <summary>The player can continue at any time, which skips the rest of a phrase.</summary>
    async Task ShowPhrase()
    {
        int index = _currentPhraseIndex;
        var phrase = _currentBranch.Phrases[index];
        StatisticController.SendActionsEvent("dialog", "dialog_key", _currentBranch.Id, phrase.TextId);
        _onLine.Tell(index);
        // Null means that nothing has to be loaded: either the same picture stays, or ChangeImage
        // has hidden it for a phrase without one. Otherwise loading starts here, while the
        // characters are still coming in.
        var image = phrase.ImageId == _shownImageId ? null : ChangeImage(phrase.ImageId);
        bool hasCharacters = phrase.ParticipantsOnLeft.Count + phrase.ParticipantsOnRight.Count > 0;
        _tapText.ActiveSelf = !hasCharacters;
        // Not awaited, so the speech does not wait until the characters have loaded. Without
        // characters nobody speaks, and the tap text takes the place of the bubble.
        if (hasCharacters) Say(phrase, IsCurrent).Forget();
        else _speechBubble.ActiveSelf = false;

        await _participants[0].Show(phrase.ParticipantsOnLeft);
        if (!IsCurrent()) return;
        await _participants[1].Show(phrase.ParticipantsOnRight);
        if (image == null || !IsCurrent()) return;
        await image.Task;
        if (IsCurrent()) ShowImage(phrase.ImageId, image.Result());

        bool IsCurrent() => Exists && _currentPhraseIndex == index;
    }

    async Task Say(PhraseModel phrase, Func<bool> isCurrent)
    {
        await Wait.Seconds(BubbleDelay);
        if (!isCurrent()) return;
        var onLeft = phrase.ParticipantsOnLeft.Find(static participant => participant.IsSpeaker);
        var onRight = onLeft == null ? phrase.ParticipantsOnRight.Find(static participant => participant.IsSpeaker) : null;
        // A speaker on the left wins over one on the right. If nobody is marked as speaking, the
        // left panel is used with the narrator's name.
        _leftTail.ActiveSelf = _speakerLeftNamePanel.ActiveSelf = onRight == null;
        _rightTail.ActiveSelf = _speakerRightNamePanel.ActiveSelf = onRight != null;
        string speaker = DialogParticipantsPresenter.GetParticipantName((onLeft ?? onRight)?.Id ?? Narrator);
        _speakerLeftName.Text = _speakerRightName.Text = LocalizationManager.GetTranslation(speaker);
        // Uses the name before translation, so the voice does not depend on the language. Speakers
        // without a matching talk_ member of AudioClipType stay silent.
        if (Enum.TryParse($"talk_{speaker}", out AudioClipType voice)) SoundManager.Play(voice);
        string text = TextTagsSetter.FindTags(LocalizationManager.GetTranslation(phrase.TextId), SystemController.User);
        _characterSpeech.Text = text;
        // Cleared before the bubble appears, or the whole text would be visible until the letters
        // start.
        _characterSpeech.VisibleCharacters = 0;
        _speechBubble.ActiveSelf = true;

        await Wait.Seconds(TextDelay);
        if (!isCurrent()) return;
        // The duration grows with the text, to keep the speed even: 158 characters take 2 seconds.
        _textTween = To.Value(() => 0f, shown => _characterSpeech.VisibleCharacters = (int)shown, text.Length, text.Length / LettersPerSecond, this)
            .WithEase(Ease.Linear)
            .OnComplete(() => SetLettersAppear(false));
        SetLettersAppear(true);
    }

    void SetLettersAppear(bool appear)
    {
        foreach (var side in _participants) side.LettersAppear = appear;
    }

    /// <returns>Null for no picture.</returns>
    CachedResource<Node>? ChangeImage(string id)
    {
        _dialogImageParent.ActiveSelf = false;
        // Forgotten until the new picture is really shown. If the player moves on during loading,
        // a next phrase with the same picture then requests it again instead of taking it as
        // shown.
        _shownImageId = "";
        if (id == "") return null;
        var image = SystemController.ResourceManager.LoadCachedResource<Node>(id);
        _loadedResources.Add(image);
        return image;
    }

    void ShowImage(string id, Node? image)
    {
        // Remembered even if loading gave nothing, so following phrases with this id do not try
        // again and the frame stays hidden.
        _shownImageId = id;
        _dialogImage.DestroyChildren();
        _dialogImageParent.ActiveSelf = image != null;
        image?.Clone(_dialogImage);
    }
}
