using core;
using engine.scene;
using engine.ui.controls;
using views;
using world.territories;

namespace levelcap;

/// <summary>Describes the high road to players who look at the end of the map.</summary>
public sealed class LevelCapPreviewWindowController : BaseUIController
{
    [Bound] Button _playButton, _closeButton;

    protected override void PrepareLinks()
    {
        _playButton.Clicked.Add(GoBack);
        _closeButton.Clicked.Add(GoBack);
    }

    void GoBack() => Features.Get<TerritoriesController>().OpenTerritoriesWindow(ThisWindow);
}
