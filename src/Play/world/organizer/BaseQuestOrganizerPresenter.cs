/*
 * Holds what the rows share: the button and label that derived classes fill, the Id, and the fades
 * in and out. Show and Hide change IsVisible at once, before the tweens, and complete when the
 * time of the fade has passed, so callers can await them.
 */
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using views;
using views.kit.flares;

namespace world.organizer;

/// <summary>A row of the list: the task, and a button with its price.</summary>
public abstract class BaseQuestOrganizerPresenter : BaseViewCoreController
{
    const float ShowTime = 0.3f, HideTime = 0.2f, SmallScale = 0.7f;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Button _button;
    [Bound] Label _buttonText;
    [Bound] UIFlare _flare;

    /// <summary>Whether the row is visible or fading in.</summary>
    public bool IsVisible { get; private set; } = true;

    /// <summary>Id of the quest or offer.</summary>
    public string Id { get; protected set; } = "";

    public Node TutorialObject => Node;
    public Node ButtonObj => _button.Node;

    protected Button Button => _button;
    protected Label ButtonText => _buttonText;

    public async Task Show()
    {
        IsVisible = true;
        Node.Scale = new(SmallScale);
        _canvasGroup.TweenAlpha(1, ShowTime);
        // Scaling takes 0.33 seconds but the wait only 0.3, so the row is still settling when the
        // task completes.
        Node.TweenScale(1, ShowTime * 1.1f).WithEase(Ease.OutBack);
        await Wait.Seconds(ShowTime);
    }

    public async Task Hide(bool instant)
    {
        IsVisible = false;
        if (instant)
        {
            // The scale can stay as it is, since Show starts from SmallScale anyway.
            _canvasGroup.Alpha = 0;
            return;
        }
        _canvasGroup.TweenAlpha(0, HideTime);
        Node.TweenScale(SmallScale, HideTime * 1.1f);
        await Wait.Seconds(HideTime);
    }

    public void StartFlare() => _flare.StartMoving();
}
