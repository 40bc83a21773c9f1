using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;
using world.territories;

namespace world.organizer;

/// <param name="OnButtonClick">Replaces the action that the button has next to the list of tasks.</param>
public sealed record QuestsReselectObjectPanelParams(Action OnButtonClick);

/// <summary>Opens the looks of the buildings. Hidden until there is one that can be changed.</summary>
public sealed class QuestsReselectObjectPanel : BaseUIController<QuestsReselectObjectPanelParams>
{
    const float SlideWay = 250, SlideTime = 0.3f;

    [Bound] Button _button;
    QuestsReselectObjectPanelParams? _params;

    public override Task Show()
    {
        var territory = SystemController.User.worldState.GetTerritoryByID(Features.Get<TerritoriesController>().CurrentShowingTerritory);
        if (SystemController.ViewManager.CurrentScene == Scene.LevelCap || territory == null || !territory.SelectedVariants.Keys.Any(CanBeChanged))
            SetInvisible();
        return base.Show();
    }

    public void SetInvisible() => Node.ActiveSelf = false;

    /// <summary>Moves it to the corner that the player looks at, when there are no other panels.</summary>
    public void SetPosAtRightBottomCorner()
    {
        (Node.AnchorMin, Node.AnchorMax, Node.Pivot) = (Vector2.UnitX, Vector2.UnitX, Vector2.UnitX);
        var place = new Vector2(-40, 40);
        Node.TweenAnchored(place, SlideTime).From(place - new Vector2(0, SlideWay)).WithEase(Ease.OutBack);
    }

    /// <summary>Whether the player chose the look. Looks that were chosen automatically cannot be changed.</summary>
    internal static bool CanBeChanged(string buildingId) =>
        SystemController.SystemModel.WorldModel.GetBuildingByID(buildingId) is { IsVariantPreselected: false };

    protected override void HandleArguments(QuestsReselectObjectPanelParams? argument) => _params = argument;

    /// <summary>Moves it above windows that were opened earlier, which would block its taps.</summary>
    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.OnComplete(Node.MoveToFront);
    }

    protected override void PrepareLinks() => _button.Clicked.Add(() =>
    {
        StatisticController.SendActionsEvent("decor", "icon");
        if (_params != null) _params.OnButtonClick();
        else
        {
            SystemController.ViewManager.Show<QuestsReselectIconsWindowController, QuestsReselectIconsWindowParams>(Window.QuestsReselectIcons,
                new QuestsReselectIconsWindowParams(
                    static () => SystemController.ViewManager.Show(Window.QuestsOrganizerWindow, withHide: Window.QuestsReselectIcons)),
                    withHide: Window.QuestsOrganizerWindow);
        }
    });
}
