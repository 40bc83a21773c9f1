/*
 * Fills the panel with the picture and localized texts of the mechanic passed as argument. The
 * picture comes from a bound sprite database and the texts from the system model, so one can be
 * missing while the other is shown.
 */
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using match3.model;
using views;

namespace level.panels;

/// <summary>Introduces a new mechanic on the board.</summary>
public sealed class Match3MechanicTutorialPanel : BaseUIController<LevelData.Mechanics>
{
    [Bound] MechanicSpriteDatabase _mechanicSpriteDatabase;
    [Bound] Image _mechanicImage;
    [Bound] Label _title, _text;
    [Bound] Button _closeButton;

    protected override void PrepareLinks() => _closeButton.Clicked.Add(Close);

    protected override void HandleArguments(LevelData.Mechanics argument)
    {
        if (_mechanicSpriteDatabase.Find(argument) is { } sprite) _mechanicImage.Sprite = sprite;
        else Log.Error($"Mechanic {argument} has no picture");
        // Without an entry for the mechanic both labels keep the text they had, although the
        // picture may already be set.
        if (SystemController.SystemModel.Match3LevelsMechanicsLevels.Match3MechanicDictionary?.GetValueOrDefault(argument) is not { } mechanic) return;
        _title.Text = LocalizationManager.GetTranslation(mechanic.Localization ?? "");
        _text.Text = LocalizationManager.GetTranslation(mechanic.TutorialLocalization ?? "");
    }
}
