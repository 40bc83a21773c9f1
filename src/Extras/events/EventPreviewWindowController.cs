/*
 * Fills a preview window from its argument and, on either button, closes it before running that
 * button's callback.
 */
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using views;

namespace events;

/// <summary>Introduces a new feature with a picture, and leads to it.</summary>
public sealed class EventPreviewWindowController : BaseUIController<EventPreviewWindowParams>
{
    [Bound] Label _title, _description, _buttonText;
    [Bound] Button _playButton, _closeButton;
    [Bound] Image _mainImage;

    protected override void HandleArguments(EventPreviewWindowParams? argument)
    {
        // Both handlers are set before the null check, so a window without an argument can still
        // be closed.
        _playButton.Clicked.Set(() => Leave(argument?.OnPlay));
        _closeButton.Clicked.Set(() => Leave(argument?.OnClose));
        if (argument == null) return;
        _title.Text = LocalizationManager.GetTranslation(argument.TitleKey);
        _description.Text = LocalizationManager.GetTranslation(argument.DescriptionKey);
        _buttonText.Text = LocalizationManager.GetTranslation(argument.ButtonKey);
        if (argument.MainSprite is { } picture) _mainImage.Sprite = picture;
    }

    void Leave(Action? next)
    {
        // A second click while the window is already hiding stops here, so the callback cannot run
        // twice.
        if (HideInProcess) return;
        Close();
        next?.Invoke();
    }
}
