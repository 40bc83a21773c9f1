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

/// <summary>Tells what will soon come, and offers to play on towards it.</summary>
public sealed class AnnounceEventWindowController : BaseUIController<BaseLocalEventAnnounceModel>
{
    [Bound] Button _closeButton, _playMatch3Button;

    /// <summary>Its {x} is the level with which the feature comes; what stands between {0} and {1} is set off.</summary>
    [Bound] Label _levelDescriptionText;

    BaseLocalEventAnnounceModel _model = new();

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(BaseLocalEventAnnounceModel? argument)
    {
        _model = argument ?? _model;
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
            Features.Get<StartPlayController>().TryStartMatch3().Forget();
        });
        Report("show");
    }

    void Report(string action) => StatisticController.SendActionsEvent("announcement_window", action, _model.iconName);
}
