using core;
using level;
using level.kinds;
using model.config;
using model.user;

namespace events.hub;

/// <summary>A level of an event with its own scene. It costs energy, whether it is won or not.</summary>
public sealed class HubLevel : LevelKind
{
    /// <summary>The energy that the event requires.</summary>
    public override int Price =>
        Features.Get<HubEventsController>().GetEventOf(SystemController.ViewManager.LastMetaScene)?.EnergyCost ?? base.Price;

    public override bool CostsLife => false;
    public override UiPanel LivesPanel => UiPanel.EventLivesPanel;
    public override Window StartWindow => IsBonus || CanPlay() ? base.StartWindow : Window.NotEnoughEventLives;

    public override void Pay() => LifeController.SpendLife(LifeDataType.Event, Price);
    public override void OfferLives(Window withHide) => SystemController.ViewManager.Show(Window.NotEnoughEventLives, withHide: withHide);

    protected override bool IsCurrent() => LifeController.GetLifeDataTypeByScene(SystemController.ViewManager.LastMetaScene) == LifeDataType.Event;
}
