/*
 * Shows the next steps of an endless sale as a row of cards, where a card's index in the list is
 * both its place and its offset from the current step. BeforeShow finds the sale, HandleArguments
 * fills the cards, and Show then starts the hints. A tap on the first card leads to TakeFirst,
 * which either claims a gift or starts a purchase. After a gift, Claim advances the sale and
 * MoveOn recycles the emptied card as the last one. LocalLock stays set meanwhile, so further taps
 * are ignored.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using events;
using rewards;
using shop;
using views;
using views.kit.bubbles;
using views.texts;
using world;

namespace sales;

/// <summary>Six parcels in a row. When the player takes the first one, the others move up and a new one appears. The argument is the event's id.</summary>
public sealed class InfiniteOfferWindowController : BaseUIController<string>
{
    const float Step = 284, CardTime = 0.2f, BetweenCards = 0.05f, BetweenMoves = 0.1f, SideTime = 0.2f, SideDistance = 750, BubbleTime = 1.2f;

    /// <summary>Distance above the row at which parcels leave, and below it at which they appear.</summary>
    static readonly Vector2 MoveOut = new(0, 760);

    [Bound] Button _closeButton;
    [Bound] List<InfiniteOfferCardPresenter> _cards;
    [Bound] Label _timer;
    [Bound] TextBubblePresenter _lockedTooltip;

    /// <summary>Slide in from the sides.</summary>
    [Bound] List<Node> _leftElements = [], _rightElements = [];

    /// <summary>Kept because the event may end while the window is open.</summary>
    EndlessSaleController? _event;

    /// <summary>
    /// Also true when no sale was found, since null does not match the pattern.
    /// </summary>
    public override bool IsOutdated => _event is not { HasGone: false };

    public override async Task Show()
    {
        await base.Show();
        // The HUD icon sends its tutorial event only while this is false.
        _event?.Data.AlreadyStarted = true;
        if (_event is { Proto.needForceShowRewardTooltip: true }) ShowBubbles().Forget();
        if (_event is not { NeedShowBubble: true, Proto.afterBuyBubble: { } bubble } offer || HideInProcess) return;
        // Cleared before the wait, so that the comment is shown once per request.
        offer.NeedShowBubble = false;
        await Features.Get<BubblesController>().ShowBubble(bubble, showInWindow: true);
    }

    protected override void BeforeShow(string? argument)
    {
        // Without a matching id, falls back to an endless sale found by type.
        _event = Features.Get<LocalEventsController>().GetEventControllerById<EndlessSaleController>(argument ?? "")
            ?? Features.Find<EndlessSaleController>();
    }

    protected override void HandleArguments(string? argument)
    {
        _timer.CountDown(() => _event?.GetRemainingTime() ?? 0);
        _closeButton.Clicked.Set(() =>
        {
            ReportAction("close");
            Close();
        });
        if (_event is not { } offer) return;
        foreach (var (i, card) in _cards.Index())
        {
            card.Node.LocalPosition = GetPlace(i);
            Init(card, offer, i);
        }
        // Init locks every card, so the first one has to be released after the loop.
        _cards[0].SetBuyable(true);
        _lockedTooltip.Init(autoHide: true);
    }

    protected override void ReportAction(string action) => _event?.SendStatistic("endless_offer_window", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        foreach (var (element, from) in GetSideElements())
            sequence.Insert(0, element.TweenAnchoredX(element.AnchoredPosition.X, SideTime).From(element.AnchoredPosition.X + from * SideDistance));
        // The cards pop up from left to right: the first starts at 0.1 s, the sixth at 0.35 s.
        foreach (var (i, card) in _cards.Index())
            sequence.Insert(0.1 + i * BetweenCards, card.Node.TweenScale(1, CardTime).From(Vector2.Zero).WithEase(Ease.OutBack));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        foreach (var (element, to) in GetSideElements()) sequence.Insert(0, element.TweenAnchoredX(element.AnchoredPosition.X + to * SideDistance, SideTime));
    }

    /// <summary>Shows the hidden content of each card in turn, until the player takes the first one.</summary>
    async Task ShowBubbles()
    {
        // The array is a snapshot. MoveOn reorders the list during the waits, which would break a
        // running enumeration.
        foreach (var bubble in _cards.Select(static card => card.Bubble).OfType<RewardBubblePresenter>().ToArray())
        {
            if (!UiActive() || LocalLock) return;
            bubble.Show();
            await Wait.Seconds(BubbleTime);
            // The window may have been destroyed during the wait.
            if (Exists) bubble.Hide();
        }
    }

    /// <summary>
    /// The side is the sign of the horizontal offset: -1 is left, 1 is right.
    /// </summary>
    IEnumerable<(Node Element, int Side)> GetSideElements() =>
        [.. _leftElements.Select(static node => (node, -1)), .. _rightElements.Select(static node => (node, 1))];

    void Init(InfiniteOfferCardPresenter card, EndlessSaleController offer, int position) =>
        card.Init(offer.GetOffsetedStep(position), () => TakeFirst(offer).Forget(), () => _lockedTooltip.ShowAt(card.Node));

    async Task TakeFirst(EndlessSaleController offer)
    {
        if (LocalLock) return;
        var step = offer.GetOffsetedStep(0);
        if (step.IsFree()) await Claim(offer);
        else if (step.BankGood is { } goods)
            await Features.Get<BankController>().BuyFrom(this, goods, () =>
            {
                offer.SendStatistic("endless_offer_window", "buy", goods);
                return offer.BuyGoods(goods);
            });
    }

    /// <summary>Gives the gift and advances to the next parcel in the same frame. The next one opens in the meantime.</summary>
    async Task Claim(EndlessSaleController offer)
    {
        LocalLock = true;
        ReportAction("claim");
        var taken = _cards[0];
        // The step number must be read before MakeNextStep, or the report would name the following
        // parcel.
        var collecting = taken.Collect(new RewardStatisticData("endless_sale", offer.Data.CurrentStep().ToString(CultureInfo.InvariantCulture)));
        offer.MakeNextStep();
        _cards[1].AnimateUnlock();
        await collecting;
        if (!UiActive()) return;
        taken.ShowTaken();
        await MoveOn(offer, taken);
    }

    /// <summary>Removes the empty parcel, and adds a new one at the end of the row.</summary>
    async Task MoveOn(EndlessSaleController offer, InfiniteOfferCardPresenter taken)
    {
        // Reordering first makes each index match the card's new place, so the loop below can use
        // GetPlace(i).
        _cards.RemoveAt(0);
        _cards.Add(taken);
        var moving = new Sequence().WithTarget(this).Insert(BetweenMoves, taken.MoveAnimated(GetPlace(0) + MoveOut));
        // The taken card leaves at 0.1 s, then the others follow one by one at 0.2 s, 0.3 s and so
        // on.
        for (int i = 0; i < _cards.Count - 1; i++) moving.Insert((i + 2) * BetweenMoves, _cards[i].MoveAnimated(GetPlace(i)));
        await moving.Done;
        if (!UiActive()) return;
        // The sale has already advanced, so the last offset now yields a step that was not in the
        // row before.
        Init(taken, offer, _cards.Count - 1);
        taken.Node.LocalPosition = GetPlace(_cards.Count - 1) - MoveOut;
        taken.MoveAnimated(GetPlace(_cards.Count - 1));
        LocalLock = false;
    }

    /// <summary>
    /// Centres the row on zero. With six cards, the first is at (0 - 2.5) * 284 = -710 and the last
    /// at 710.
    /// </summary>
    Vector2 GetPlace(int position) => new((position - (_cards.Count - 1) / 2f) * Step, 0);
}
