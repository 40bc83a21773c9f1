/*
 * Plays the reveal of received cards and their flight to the album's button. HandleArguments
 * creates the cards and starts the timeline of MakeReveal: gather, spread, turn, then break up
 * duplicates. The first tap completes that timeline and starts FlyCards, which brings up the
 * bottom bar, awaits FlyTo and closes the window. FlyCards also switches input off and locks the
 * tutorials; input returns at its end or in OnDestroy, the tutorials in Hide.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.layout;
using hud;
using model.config;
using sound;
using tutorial;
using views;

namespace collectibles;

/// <summary>Shows new cards face down, turns them over one by one, and lets them fly into the album after a tap.</summary>
public sealed class CollectiblesMT : BaseUIController<CollectiblesMTParams>, IPointerClick
{
    /// <summary>Maximum number of cards that fit on the screen. A text mentions the others, which are in the album without being revealed.</summary>
    const int Most = 5;
    const float ArrivalTime = 0.55f, SpreadTime = 0.45f, BetweenTurns = 0.2f, BetweenFlights = 0.12f, FlightTime = 0.55f, FadeTime = 0.3f;

    /// <summary>Seconds for which a duplicate is shown before it breaks up.</summary>
    const float BeforeBreaking = 0.7f;

    [Bound] Label _tapToContinueText, _others;

    /// <summary>The titles while cards arrive, and after they are revealed.</summary>
    [Bound] TitleTextAnimation _title, _title2;

    [Bound] Row _cardsParent;
    [Bound] CollectiblesMTRewardCard _cardPrefab;

    /// <summary>Starting point of all cards, and the point where they gather before they move to their places.</summary>
    [Bound] Node _startPoint, _targetPoint;

    /// <summary>Flashes where a card has landed.</summary>
    [Bound] Node _landingVfx;

    readonly List<CollectiblesMTRewardCard> _cards = [];
    Sequence _showSeq = new();
    /// <summary>
    /// Set by the first tap and not reset, so that further taps cannot start a second flight.
    /// </summary>
    bool _flyInProgress;

    /// <summary>Whether all cards are in the album.</summary>
    public bool HasArrived { get; private set; }

    static TutorialController Tutorials => Features.Get<TutorialController>();

    public override async Task Hide()
    {
        // Set before the receiver is told, so that a receiver which reads it sees true, even if
        // the window is hidden without a flight. The tutorials stay locked until the base class
        // has finished hiding.
        HasArrived = true;
        TellReceiver();
        await base.Hide();
        Tutorials.SetTutorialLocked(false);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (_flyInProgress) return;
        _flyInProgress = true;
        // Jumps to the end of the reveal, so that after an early tap the cards still fly from
        // their own places and face up.
        _showSeq.Kill(complete: true);
        FlyCards().Forget();
    }

    protected override void HandleArguments(CollectiblesMTParams? argument)
    {
        var cards = argument?.CollectiblesToShow ?? [];
        _cards.AddRange(cards.Take(Most).Select(CreateCard));
        // A missing argument counts as an empty list. With nothing to reveal, the window closes at
        // once.
        if (_cards.Count == 0)
        {
            Close();
            return;
        }
        if (cards.Count > Most)
        {
            // Of 7 cards, 5 are revealed and the text mentions 2. MakeReveal fades the text in.
            string count = (cards.Count - Most).ToString(CultureInfo.InvariantCulture);
            _others.Text = LocalizationManager.GetTranslation("collection_reveal_others").Replace("{0}", count);
        }
        // Show a few cards larger.
        _cardsParent.Node.Scale = new Vector2(_cards.Count > 3 ? 1.3f : 1.6f);
        // Gives the slots their places now. A later layout pass would shift the slots, and the
        // cards in them, after MakeReveal has set the cards' world positions.
        LayoutStage.Rebuild(_cardsParent.Node);
        _showSeq = MakeReveal();
    }

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Append(CanvasGroup!.TweenAlpha(0, FadeTime));

    /// <summary>
    /// Keeps the input from staying off if the window is destroyed while FlyCards is still waiting.
    /// </summary>
    protected override void OnDestroy() => SystemController.ViewManager.SetInputEnabled(InputSource.CollectiblesMT, value: true);

    CollectiblesMTRewardCard CreateCard(CollectibleMTCard model)
    {
        // The layout places the slot, and the card moves within it.
        var slot = new Node("slot", _cardsParent.Node) { Size = _cardPrefab.Node.Size };
        var card = _cardPrefab.Node.Clone(slot).Require<CollectiblesMTRewardCard>();
        card.Init(model, CollectiblesController.GetGroupModel(model.Model.GroupId), SystemController.SystemModel.CollectiblesModel);
        return card;
    }

    /// <summary>
    /// Builds the whole timeline in advance. Each phase reads reveal.Duration, the end of what has
    /// been inserted so far, so the order of these blocks determines the timing.
    /// </summary>
    Sequence MakeReveal()
    {
        var reveal = new Sequence().WithTarget(this);
        reveal.InsertCall(0, _title.Play);
        for (int i = 0; i < _cards.Count; i++)
        {
            var card = _cards[i].Node;
            // Spread the cards slightly, so that their number is visible.
            float fan = i - (_cards.Count - 1) / 2f;
            // With 5 cards fan runs from -2 to 2, so they gather from -52 to 52 around the target,
            // at angles from 14 to -14. A single card has fan 0 and stays upright on the target.
            var gathered = _targetPoint.Position + new Vector2(fan * 26, 0);
            card.Position = _startPoint.Position;
            card.Angle = 0;
            // Set at once and not in the sequence, as the card would otherwise be visible during
            // the 0.15 seconds before it fades in.
            _cards[i].CanvasGroup.Alpha = 0;
            reveal.Insert(0.15, _cards[i].CanvasGroup.TweenAlpha(1, 0.15f))
                .Insert(0.15, card.TweenWorld(gathered, ArrivalTime).WithEase(Ease.OutBack))
                .Insert(0.15, card.TweenScale(1.06f, ArrivalTime).From(new Vector2(0.3f)).WithEase(Ease.OutBack))
                .Insert(0.15, card.TweenAngle(fan * -7, ArrivalTime));
            // 0.15 + 0.55 + 0.05 = 0.75, shortly after the arrival. The card is a child of its
            // slot, so moving it to anchored zero brings it to its place in the row.
            double spread = 0.15 + ArrivalTime + 0.05;
            reveal.Insert(spread, card.TweenAnchored(Vector2.Zero, SpreadTime).WithEase(Ease.InOutCubic))
                .Insert(spread, card.TweenAngle(0, SpreadTime))
                .Insert(spread, card.TweenScale(1, SpreadTime).WithEase(Ease.InOutSine))
                .InsertCall(spread + SpreadTime * 0.7, _cards[i].ShowGlow);
        }
        // Read after the loop, when all cards have their places. A turn lasts longer than the 0.2
        // seconds between two starts, so neighbouring turns overlap.
        double turn = reveal.Duration + 0.1;
        foreach (var card in _cards)
        {
            reveal.Insert(turn, card.OpenAnim());
            turn += BetweenTurns;
        }
        // Read before the duplicates are inserted, so the second title comes half a second before
        // the end of the last turn and does not wait for them to break up.
        double open = reveal.Duration - 0.5;
        reveal.InsertCall(open, () =>
        {
            _title.Hide();
            _title2.Node.ActiveSelf = true;
            _title2.Node.Require<Localize>().Term = GetRevealTerm();
            _title2.Play();
        });
        // The first duplicate breaks up 0.7 seconds after the last turn has ended, and the others
        // follow 0.2 seconds apart.
        double breaking = reveal.Duration + BeforeBreaking;
        foreach (var card in _cards.Where(static card => card.IsDuplicate))
        {
            reveal.Insert(breaking, card.ShowDuplicate());
            breaking += BetweenTurns;
        }
        // The invitation to tap appears together with the second title, so a player may tap before
        // the duplicates have broken up.
        return reveal.Insert(open, _others.TweenAlpha(1, FadeTime)).Insert(open, _tapToContinueText.TweenAlpha(1, FadeTime));
    }

    /// <summary>
    /// The test for all duplicates must come first, because Exists is true in that case too.
    /// TrueForAll also holds for an empty list, but HandleArguments has closed the window by then.
    /// </summary>
    string GetRevealTerm() =>
        _cards.TrueForAll(static card => card.IsDuplicate) ? "collection_reveal_doubles"
        : _cards.Exists(static card => card.IsDuplicate) ? "collection_reveal_mixed"
        : "collection_reveal_done";

    async Task FlyCards()
    {
        var views = SystemController.ViewManager;
        views.SetInputEnabled(InputSource.CollectiblesMT, value: false);
        // Tutorials about the album's button must wait for the cards.
        Tutorials.SetTutorialLocked(true);
        _title.Hide();
        _title2.Hide();
        _others.TweenAlpha(0, FadeTime);
        _tapToContinueText.TweenAlpha(0, FadeTime);
        foreach (var card in _cards) card.HideGlow();
        // The result is null if the panel is of another type, which the steps below allow for.
        var panel = views.Show(UiPanel.HudBottomPanel) as HudBottomPanel;
        panel?.ShowButton<CollectiblesController>();
        // Draw the flying cards above the bar.
        Node.MoveToFront();
        await Wait.Seconds(FadeTime);
        // The window may have been hidden during the wait. Without an active window, a panel or
        // the button the flight is skipped, and the cards still count as arrived.
        if (UiActive() && panel?.GetButton<CollectiblesIcon>() is { } album) await FlyTo(album);
        HasArrived = true;
        // Exists is tested as well as null, because the panel may have been destroyed during the
        // waits.
        if (panel is { Exists: true }) panel.UpdateButtons(FadeTime);
        views.SetInputEnabled(InputSource.CollectiblesMT, value: true);
        if (UiActive()) Close();
    }

    async Task FlyTo(CollectiblesIcon album)
    {
        var flight = new Sequence().WithTarget(this);
        for (int i = 0; i < _cards.Count; i++)
        {
            var card = _cards[i];
            // The third card starts at 0.24, takes off at 0.36 and lands at 0.91 seconds, so
            // several are in the air together. The target is read inside the callback of Follow,
            // not when the sequence is built.
            double start = i * BetweenFlights, landing = start + 0.12 + FlightTime;
            flight.Insert(start, card.Node.TweenScale(1.08f, 0.12f))
                .InsertCall(start + 0.12, static () => SoundManager.Play(AudioClipType.reward_fly))
                .Insert(start + 0.12, card.Node.Follow(from => Bend(from, album.RewardFlyTarget.Position), FlightTime, inWorld: true).WithEase(Ease.InCubic))
                .Insert(start + 0.12, card.Node.TweenScale(0.22f, FlightTime).WithEase(Ease.InQuad))
                .Insert(start + 0.12, card.Node.TweenAngle(24, FlightTime).WithEase(Ease.InQuad))
                .InsertCall(landing, () => Land(card, album));
        }
        await flight.Done;
        // Leaves time for the last hop of the button, which takes 0.2 seconds, before the window
        // closes.
        await Wait.Seconds(FadeTime);
    }

    /// <summary>
    /// The control points lie 180 above the start and 320 above the target, so a card rises first
    /// and comes down on the button from above.
    /// </summary>
    static TweenPath Bend(Vector2 from, Vector2 to) => TweenPath.Bezier(from, to, from + new Vector2(0, 180), new Vector2(to.X, to.Y + 320));

    void Land(CollectiblesMTRewardCard card, CollectiblesIcon album)
    {
        card.Node.ActiveSelf = false;
        SoundManager.Play(AudioClipType.reward_target);
        album.TweenCards();
        // Each landing gets its own copy, since cards land only 0.12 seconds apart and would
        // otherwise share one flash.
        _landingVfx.Clone(Node).Position = album.RewardFlyTarget.Position;
    }
}
