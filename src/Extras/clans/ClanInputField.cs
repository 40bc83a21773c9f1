using System.Globalization;
using System.Text;
using core;
using engine;
using engine.scene;
using engine.text;
using engine.ui.controls;
using profile;
using views;
using views.kit.bubbles;

namespace clans;

/// <summary>An input field for texts that others will read. Explains why a character is not allowed.</summary>
public sealed class ClanInputField : BaseViewCoreController
{
    [Bound] TextField _inputField;
    [Bound] Label _typedText;
    [Bound] TextBubblePresenter _hintBubble;

    /// <summary>Whether to allow everything that the font contains. Names cannot contain punctuation.</summary>
    [Bound] bool _allowSymbols;

    /// <summary>Whether the text is a message for the chat, which has rules of its own.</summary>
    [Bound] bool _isMessage;

    [Bound] bool _multiline;
    int _maxLength;
    string _hint = "";

    /// <summary>Raised with the text.</summary>
    public Signal<string> EndEdit => _inputField.EditEnded;

    /// <inheritdoc cref="EndEdit"/>
    public Signal<string> Changed => _inputField.Changed;

    public Signal<string> Submitted => _inputField.Submitted;

    public string Text { get => _inputField.Text; set => _inputField.SetText(value, notify: false); }

    public bool IsFocused => _inputField.IsFocused;

    /// <summary>Lets the player type at once.</summary>
    public void Focus() => _inputField.Focus();

    public void Init(int maxLength) => _maxLength = maxLength;

    /// <summary>Shows a message about the whole text.</summary>
    public void Say(string text)
    {
        _hint = text;
        _hintBubble.Hide();
        _hintBubble.Init(text, autoHide: true);
        _hintBubble.Show();
    }

    protected override void OnCreate() => _inputField.Check = OnValidateInput;

    char OnValidateInput(string text, int index, char added)
    {
        bool isFull = text.Length >= _maxLength;
        if (!isFull && ContainsCharacter(added))
        {
            // The previous message may no longer apply.
            _hintBubble.Hide();
            return added;
        }
        string reason = isFull ? ScriptLocalization.clan_create_description_error_limit : ScriptLocalization.clan_create_description_error_simbol;
        if (!_hintBubble.IsOpen || _hint != reason) Say(reason);
        return '\0';
    }

    /// <summary>Whether the font itself contains the character. Letters from other fonts would look different.</summary>
    bool ContainsCharacter(char added)
    {
        if (added == '\n') return _multiline;
        if (!_isMessage && !_allowSymbols) return UserProfileEnterNameController.ContainsCharacter(_typedText.Font, added);
        bool isAllowed = _isMessage ? ClansHelper.OnValidateMessageInput(added) : IsVisible(added);
        return isAllowed && _typedText.Font?.HasGlyph(new Rune(added)) == true;
    }

    static bool IsVisible(char added) =>
        char.GetUnicodeCategory(added) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate);
}
