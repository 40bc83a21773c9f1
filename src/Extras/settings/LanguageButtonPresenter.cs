/*
 * Shows one language as a button and passes its clicks on through OnClick, while the owner decides
 * which button is selected by calling SetSelected.
 */
using core;
using engine.scene;
using engine.ui.controls;
using model.config;

namespace settings;

/// <summary>A language that the player can choose.</summary>
public sealed class LanguageButtonPresenter : Component
{
    [Bound] Button _button;
    [Bound] Localize _text;
    [Bound] Node _selected, _unSelected, _checkMark;

    public event Action? OnClick;

    public LanguageData Language { get; private set; } = new();

    /// <summary>Shows the language's name in that language.</summary>
    public void SetLanguage(LanguageData language)
    {
        Language = language;
        _text.Term = $"ChooseLanguageWindow_{language.Name}";
    }

    public void SetSelected(bool selected)
    {
        // The selected and unselected looks are opposites, so exactly one of them is active after
        // a call.
        _selected.ActiveSelf = _checkMark.ActiveSelf = selected;
        _unSelected.ActiveSelf = !selected;
    }

    protected override void OnCreate() => _button.Clicked.Add(() => OnClick?.Invoke());
}
