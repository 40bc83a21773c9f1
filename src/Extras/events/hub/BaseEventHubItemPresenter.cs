/*
 * Switches a part of a card on or off through its canvas group, at once or with a fade. Each fade
 * waits as long as its tween runs and then calls Show or Hide, so alpha and input end in the same
 * state.
 */
using engine.scene;
using engine.tasks;
using engine.ui;
using views;

namespace events.hub;

/// <summary>A part of a card that is only shown in certain states of the event.</summary>
public class BaseEventHubItemPresenter : BaseViewCoreController
{
    const float FadeTime = 0.2f;

    [Bound] CanvasGroup _canvasGroup;

    public void Show() => Switch(isShown: true);
    public void Hide() => Switch(isShown: false);

    /// <summary>
    /// During the fade only the alpha changes; input is enabled when Show runs at the end.
    /// </summary>
    public virtual async Task ShowAsync()
    {
        _canvasGroup.TweenAlpha(1, FadeTime);
        await Wait.Seconds(FadeTime);
        Show();
    }

    public async Task HideAsync()
    {
        _canvasGroup.TweenAlpha(0, FadeTime);
        await Wait.Seconds(FadeTime);
        Hide();
    }

    void Switch(bool isShown)
    {
        _canvasGroup.Alpha = isShown ? 1 : 0;
        _canvasGroup.Interactable = _canvasGroup.TakesTaps = isShown;
    }
}
