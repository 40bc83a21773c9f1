/*
 * Looks up the two text keys for a booster type, writes the translated texts into a panel and
 * fades it in. Hiding switches the panel off at once and makes it transparent, ready for the next
 * fade.
 */
using core;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using BoosterType = model.content.boosters.TYPE;

namespace level.panels;

/// <summary>Text keys for the name and description of a booster.</summary>
public sealed class BoosterHintData
{
    [Bound] string _title = "", _description = "";

    public string TitleLocalizationKey => _title;
    public string DescriptionLocalizationKey => _description;
}

/// <summary>Explains the selected booster.</summary>
public sealed class BoosterHintPresenter : Component
{
    const float FadeTime = 0.3f;

    [Bound] Label _title, _description;
    [Bound] CanvasGroup _canvasGroup;
    [Bound] Dictionary<BoosterType, BoosterHintData> _boosterHints;

    /// <param name="delay">Seconds before it fades in.</param>
    public void ShowHintForBooster(BoosterType boosterType, float delay)
    {
        // A booster without an entry leaves the panel as it was, whether hidden or still showing
        // another hint.
        if (!_boosterHints.TryGetValue(boosterType, out var hint))
        {
            Log.Error($"Booster hint data not found for {boosterType}");
            return;
        }
        _title.Text = LocalizationManager.GetTranslation(hint.TitleLocalizationKey);
        _description.Text = LocalizationManager.GetTranslation(hint.DescriptionLocalizationKey);
        Node.ActiveSelf = true;
        _canvasGroup.TweenAlpha(1, FadeTime).After(delay);
    }

    public void HideHint()
    {
        Node.ActiveSelf = false;
        // The fade sets no start value of its own, so without this the next hint would be fully
        // visible at once.
        _canvasGroup.Alpha = 0;
    }
}
