using System.Globalization;
using System.Numerics;
using engine.tasks;
using engine.tweens;
using model.config;
using model.content;
using sound;
using views;

namespace minigames.dressup;

/// <summary>The events after each choice, and after the last one.</summary>
partial class DressUpMiniGameSceneController
{
    /// <summary>Seconds until the chosen item reaches the character.</summary>
    public const float FlightTime = 0.3f;

    /// <summary>Seconds for which the character speaks.</summary>
    const float BubbleTime = 2;

    /// <summary>Seconds between the last choice and the final scene.</summary>
    const float LastWordTime = 1.5f;

    /// <summary>Seconds without a choice after which the player gets a hint.</summary>
    const float Patience = 2;

    Sequence? _chooseSequence;
    int _choices;

    /// <summary>Returns the place on the character for an item.</summary>
    public Vector2 GetPlace(DressUpVariantModel model) => _character.GetPlace(model.Skins.Keys.First());

    /// <summary>Called when the player selects an item, to show it on the character.</summary>
    public void ChooseVariantClick(DressUpVariantModel model, int index)
    {
        _currentItemIndex = index;
        _choices++;
        string animation = Game.GetCurrentStep().SuccessAnimationKey;
        _character.SetIdleAnimation(Content);
        StartChoose().InsertCall(FlightTime, () =>
        {
            SoundManager.Play(AudioClipType.mg_puzzle_put);
            _character.ChangeSkin(model.Skins);
            _character.ChangeAnimation(animation, loop: false);
        });
    }

    /// <summary>Called when the player confirms the selection.</summary>
    public void ConfirmVariantClick(DressUpVariantModel model, int index)
    {
        Views.Hide(UiPanel.DressUpChoosePanel);
        Views.Hide(UiPanel.HudBottomPanel);
        _currentItemIndex = -1;
        _choices++;
        var step = Game.GetCurrentStep();
        var (number, isRight) = (Game.Data.CurrentStep, model.CorrectVariant);
        bool isLast = number + 1 == Game.Proto.Steps.Count;
        _gameState[number] = isRight;
        _character.SetIdleAnimation(isRight ? Content : Worried);
        _character.PlayVfx(model.Skins);
        var reaction = StartChoose()
            .InsertCall(0.3, () =>
            {
                _character.ChangeSkin(model.Skins);
                _character.ChangeAnimation(isRight ? step.SuccessAnimationKey : step.FailureAnimationKey, loop: false);
                DressUpCharacterController.PlaySound(model.SoundKey);
                _audience?.React(isRight);
            })
            .InsertCall(0.5, () => _character.ShowBubble(isRight ? step.SuccessBubbleKey : step.FailureBubbleKey, BubbleTime));
        if (isLast) reaction.InsertCall(LastWordTime, Outro);
        else reaction.InsertCall(0.5 + BubbleTime, ChooseAnimationEnd);
        Game.StepComplete(isRight);
        SendStatistic("choose", index, isRight ? 1 : 0, number.ToString(CultureInfo.InvariantCulture), model.IconKey);
        Views.Get<DressUpProgressPanelController>(UiPanel.DressUpProgressSlider)?.UpdateProgress(number, isRight);
    }

    Sequence StartChoose()
    {
        _chooseSequence?.Kill();
        return _chooseSequence = new Sequence().WithTarget(this);
    }

    void ChooseAnimationEnd()
    {
        ShowChoice();
        OfferHelp();
    }

    /// <summary>Shows a hint if the player does not choose anything.</summary>
    void OfferHelp() => OfferHelp(_choices).Forget();

    async Task OfferHelp(int choices)
    {
        await Wait.Seconds(Patience);
        if (Exists && choices == _choices && !Views.IsShowingAnyWindow) BaseUIController.TriggerCustomEvent("NeedChoose");
    }

    void Outro()
    {
        var outro = Game.Proto.Outro;
        bool isSuccess = Game.Data.SuccessFinish = Game.Data.SuccessCount >= outro.SuccessStepCount;
        SendStatistic("complete", isSuccess ? 1 : 0);
        _character.HideBubble(withAnimation: true);
        _character.SetIdleAnimation(isSuccess ? Content : Worried);
        new Sequence().WithTarget(this)
            .InsertCall(0.5, () =>
            {
                _character.ChangeAnimation(isSuccess ? outro.SuccessAnimationKey : outro.FailureAnimationKey, loop: false);
                _audience?.React(isSuccess);
                if (!isSuccess) return;
                _audience?.ThrowFlowers();
                SoundManager.Play(AudioClipType.win_jingle);
            })
            .InsertCall(OutroTime, ShowPicture);
    }

    void ShowPicture()
    {
        _screenshot.CreateScreenshot(SystemController.CameraManager.MainCamera);
        Views.Show<DressUpOutroPreviewWindowController, Func<Task, Task>>(Window.DressUpOutroPreview, async _ =>
        {
            Views.Hide(Window.DressUpOutroPreview);
            if (Game.Data.SuccessFinish) return;
            await Wait.Seconds(PauseAfterWindow);
            SoundManager.Play(AudioClipType.prelose_cloud_popup);
            Views.Show(Window.DressUpRetryWindow);
        });
        // The player may close the game here. The prize is shown when this window closes.
        if (Game.Data.SuccessFinish) Game.SuccessFinish();
    }
}
