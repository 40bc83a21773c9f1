using engine.scene;
using engine.text;
using views;

namespace core;

/// <summary>Shows a term in the text of its element, in the current language.</summary>
public sealed class Localize : BaseViewCoreController
{
    [Bound] string _term = "";

    /// <summary>The text that this component has set last; null before the first time and after a change of the term.</summary>
    string? _shown;

    public string Term
    {
        get => _term;
        set
        {
            (_term, _shown) = (value, null);
            if (IsActive) ShowTranslation();
        }
    }

    protected override void OnEnable()
    {
        SystemController.LocaleController.LanguageChanged += ShowTranslation;
        ShowTranslation();
    }

    protected override void OnDisable() => SystemController.LocaleController.LanguageChanged -= ShowTranslation;

    /// <summary>Shows the translation. New texts may arrive while a window is open, but must not replace filled-in names or numbers.</summary>
    void ShowTranslation()
    {
        var label = Node.Require<Label>();
        if (_shown == null || label.Text == _shown) label.Text = _shown = LocalizationManager.GetTranslation(_term);
    }
}
