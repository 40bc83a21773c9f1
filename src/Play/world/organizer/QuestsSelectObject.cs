/*
 * Lets the player try looks and settle on one of them. HandleArguments stores the parameters,
 * marks the starting choice and begins loading the icons; a tap on a choice then runs
 * OnChoiceSelect, which keeps input off until the caller's ButtonClicked completes. Confirming
 * calls OnConfirm and completes the task behind WaitForSelectComplete, while leaving calls OnClose
 * and does not complete that task. Neither path hides the window here, so that is left to the
 * caller.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using hud;
using model.config;
using sound;
using views;
using views.kit.recipes;
using views.resources;

namespace world.organizer;

/// <summary>Lets the player choose the look of a building, which is visible behind the buttons.</summary>
public sealed class QuestsSelectObject : BaseUIController<QuestsSelectObjectParams>, ITutorialWindowTarget
{
    const float ShowDelay = 0.1f, ShowStep = 0.1f, ConfirmLead = 0.05f, ConfirmTime = 0.3f, HideTime = 0.2f;

    /// <summary>
    /// Filled by LoadIcon and released together in OnDestroy.
    /// </summary>
    readonly List<ICachedResource> _loadHandles = [];
    /// <summary>
    /// Set by OnConfirmChoice, or cancelled in OnDestroy, so code that awaits it must expect a
    /// cancellation exception.
    /// </summary>
    readonly TaskCompletionSource _completionSource = new();

    [Bound] List<QuestSelectObjectButton> _choices;
    [Bound] Button _confirmChoice;
    [Bound] CanvasGroup _confirmChoiceCanvasGroup;
    [Bound] Node _tutorialPivot;
    QuestsSelectObjectParams _params = null!;
    int _selectedChoice;

    /// <summary>Whether the player has decided. The back button is outside this window, and stays active for a moment.</summary>
    bool _isDone;

    public Node? GetTutorialElement(string elementName) => _tutorialPivot;

    /// <summary>Completes when the player has confirmed a look.</summary>
    public Task WaitForSelectComplete() => _completionSource.Task;

    public int GetSelectedChoice() => _selectedChoice;

    protected override void PrepareLinks()
    {
        for (int i = 0; i < _choices.Count; i++)
        {
            // Each handler needs its own copy, because a for loop shares one variable among its
            // lambdas and all of them would pass _choices.Count.
            int choice = i;
            _choices[i].OnClick = () => OnChoiceSelect(choice).Forget();
        }
        _confirmChoice.Clicked.Add(OnConfirmChoice);
    }

    protected override void HandleArguments(QuestsSelectObjectParams? argument)
    {
        _params = argument ?? throw new ArgumentNullException(nameof(argument));
        if (_params.NeedShowClose) GoBackCustomButton.Open(OnCloseWindow);
        else
        {
            SystemController.ViewManager.Hide(UiPanel.BlueGoBackButton);
            EventAggregator.Invoke(new TutorialCustomStartEvent { EventName = "QuestSelectWithoutExit" });
        }
        _selectedChoice = _params.SelectedIndex;
        _choices[_selectedChoice].SetSelected();
        // Zip stops at the shorter list, so a button without a matching name gets no icon.
        foreach (var (button, name) in _choices.Zip(_params.SpritesNames)) LoadIcon(button, name).Forget();
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        foreach (var button in _choices) button.Node.Scale = Vector2.Zero;
        sequence.InsertCall(ShowDelay, () =>
        {
            for (int i = 0; i < _choices.Count; i++) _choices[i].ShowAnim(i * ShowStep);
        });
        ReadyToUseAnimations.SetZeroScale(_confirmChoice.Node);
        _confirmChoiceCanvasGroup.Alpha = 0;
        // With three choices this is 0.1 + 3 * 0.1 - 0.05 = 0.35 seconds, shortly before a fourth
        // choice would have its turn at 0.4.
        float start = ShowDelay + _choices.Count * ShowStep - ConfirmLead;
        sequence.Insert(start, _confirmChoice.Node.TweenScale(1, ConfirmTime).WithEase(Ease.OutBack))
            .Insert(start, _confirmChoiceCanvasGroup.TweenAlpha(1, ConfirmTime));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        foreach (var element in _choices.Select(static button => button.Node).Append(_confirmChoice.Node))
            sequence.Insert(0, element.TweenScale(0, HideTime).WithEase(Ease.InBack));
    }

    /// <summary>Ends the waiting if the window is removed.</summary>
    protected override void OnDestroy()
    {
        // Has no effect after a confirmation, since the task is already complete.
        _completionSource.TrySetCanceled();
        SystemController.ResourceManager.ReleaseCachedResources(_loadHandles);
    }

    async Task LoadIcon(QuestSelectObjectButton button, string name)
    {
        var icon = SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        // Registered before the await, so that OnDestroy also releases a picture that is still
        // loading.
        _loadHandles.Add(icon);
        await icon.Task;
        // The button may have been removed during the await, and a load may yield no sprite.
        if (button.Exists && icon.Result() is { } sprite) button.SetIcon(sprite);
    }

    async Task OnChoiceSelect(int choice)
    {
        SoundManager.Play(AudioClipType.interface_button);
        foreach (var button in _choices) button.SetUnselected();
        _choices[choice].SetSelected();
        _selectedChoice = choice;
        SetInteractable(false);
        // Input comes back even if ButtonClicked throws; otherwise the buttons would stay dead.
        try
        {
            await _params.ButtonClicked(choice);
        }
        finally
        {
            SetInteractable(true);
        }
    }

    void OnConfirmChoice()
    {
        // Set first, so that a late tap on the back button finds it and does not call OnClose too.
        // OnConfirm runs before the task completes, so its effects are there when the waiting code
        // resumes.
        _isDone = true;
        SetInteractable(false);
        _params.OnConfirm?.Invoke(_selectedChoice);
        _completionSource.TrySetResult();
    }

    void OnCloseWindow()
    {
        if (_isDone) return;
        _isDone = true;
        SetInteractable(false);
        _params.OnClose?.Invoke(_selectedChoice);
    }

    void SetInteractable(bool isInteractable) => CanvasGroup?.Interactable = isInteractable;
}
