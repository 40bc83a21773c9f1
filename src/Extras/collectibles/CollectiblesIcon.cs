/*
 * Shows the album's button with its badge, opens the album on a tap and gives flying cards their
 * target. OnUpdate polls the album's notificator state and touches the badge only when something
 * differs. TweenCards builds the hop that the card reveal starts at each landing.
 */
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using hud;
using rewards;
using views;
using views.kit.badges;
using views.kit.flares;

namespace collectibles;

/// <summary>The button of the album, to which new cards fly.</summary>
public sealed class CollectiblesIcon : BaseUIController, IHaveFlare, IRewardFlyTargetProvider
{
    const float HopHeight = 26, HopTime = 0.1f;

    [Bound] Button _trigger;
    [Bound] Notificator _notificator;
    [Bound] UIFlare _flare;

    /// <summary>The album, which jumps when a card arrives.</summary>
    [Bound] Node _cards;

    float _cardsPlace;

    public UIFlare Flare => _flare;
    public Node RewardFlyTarget => _cards;

    static CollectiblesController Album => Features.Get<CollectiblesController>();

    public Sequence TweenCards()
    {
        // Both steps go to heights based on the place stored in PrepareLinks, not on the current
        // one, so overlapping hops cannot make the picture drift upwards.
        var hop = new Sequence().WithTarget(_cards);
        return hop.Append(_cards.TweenAnchoredY(_cardsPlace + HopHeight, HopTime)).Append(_cards.TweenAnchoredY(_cardsPlace, HopTime).WithEase(Ease.InQuad));
    }

    protected override void PrepareLinks()
    {
        _cardsPlace = _cards.AnchoredPosition.Y;
        _trigger.Clicked.Add(() =>
        {
            Album.SendStatistic("collection", "icon");
            Album.TryShowCollectiblesWin();
        });
    }

    protected override void OnUpdate()
    {
        var state = Album.GetNotificatorState(out int count);
        // The album keeps the last state and count, which outlive this button. The badge's own
        // state is compared too, because a newly created button may not show it yet.
        if (_notificator.NotificatorState == state && Album.PreviousNotificatorState == (state, count)) return;
        _notificator.SetNotificatorState(state, count);
        Album.PreviousNotificatorState = (state, count);
    }
}
