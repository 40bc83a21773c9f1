using engine.scene;
using engine.text;
using views;

namespace core;

/// <summary>Shows a term in the text of its element, in the current language.</summary>
public sealed class Localize : BaseViewCoreController
{
    [Bound] string _term = "";

    public string Term
    {
        get => _term;
        set
        {
            _term = value;
            if (IsActive) ShowTranslation();
        }
    }

    protected override void OnEnable()
    {
        SystemController.LocaleController.LanguageChanged += ShowTranslation;
        ShowTranslation();
    }

    protected override void OnDisable() => SystemController.LocaleController.LanguageChanged -= ShowTranslation;

    void ShowTranslation() => Node.Require<Label>().Text = LocalizationManager.GetTranslation(_term);
}
