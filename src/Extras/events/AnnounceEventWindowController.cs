/*
 * Fills the announcement window from the feature's model and reports what the player does there.
 * HandleArguments stores the model first, because the label, both button handlers and Report read
 * it.
 */
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using level;
using model.events;
using views;
using views.texts;

namespace events;

/// <summary>Announces a feature, and leads to the next level.</summary>
public sealed class AnnounceEventWindowController : BaseUIController<BaseLocalEventAnnounceModel>
{
    [Bound] Button _closeButton, _playMatch3Button;

    /// <summary>{x} is the level that unlocks the feature. The text between {0} and {1} is highlighted.</summary>
    [Bound] Label _levelDescriptionText;

    /// <summary>
    /// Starts as an empty model, so Report has an object to read even before an argument arrives. A
    /// null argument leaves the current model in place.
    /// </summary>
    BaseLocalEventAnnounceModel _model = new();

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(BaseLocalEventAnnounceModel? argument)
    {
        _model = argument ?? _model;
        // The level is inserted before the highlighting is applied, so it can stand inside the
        // highlighted part.
        _levelDescriptionText.Text = TextTagsSetter.GetFormattedMaterialText(
            _levelDescriptionText.Text.Replace("{x}", _model.AvailableToLevelText), MaterialNames.MaterialDarkGreen);
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _playMatch3Button.Clicked.Add(() =>
        {
            Report("continue");
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
        Report("show");
    }

    void Report(string action) => StatisticController.SendActionsEvent("announcement_window", action, _model.iconName);
}
