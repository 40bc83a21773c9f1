using engine;
using engine.scene;
using engine.ui.controls;
using views;

namespace events.hub;

/// <summary>The bar above the hub, with a help button.</summary>
public sealed class EventHubTopPanel : BaseUIController
{
    [Bound] Button _infoButton;
    Action? _onInfoClick;

    public void SetOnInfoClick(Action action) => _onInfoClick = action;

    protected override void PrepareLinks() => _infoButton.Clicked.Add(() => _onInfoClick.Tell());
}
