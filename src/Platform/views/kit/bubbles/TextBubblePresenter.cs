/*
 * Holds a new text back until the bubble starts to show, so a call to Init while it is open does
 * not change the visible label.
 */
using engine.scene;
using engine.text;

namespace views.kit.bubbles;

/// <summary>A speech bubble with a text.</summary>
public sealed class TextBubblePresenter : BaseBubblePresenter
{
    [Bound] Label _text;
    string? _textToSet;

    public void Init(string text, bool autoHide)
    {
        _textToSet = text;
        Init(autoHide);
    }

    /// <summary>Keeps the text unchanged.</summary>
    public void Init(bool autoHide) => AutoHide = autoHide;

    protected override void OnStartShow()
    {
        if (_textToSet != null) _text.Text = _textToSet;
    }
}
