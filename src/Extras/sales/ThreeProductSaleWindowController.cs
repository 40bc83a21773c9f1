/*
 * Runs the window of a sale whose cards each carry a piece of one picture. BeforeShow,
 * InitPresenter and MakeShowAnimation show either the joined picture, once the sale is finished,
 * or the separate cards. Claim starts Collect, which marks the pack as bought, gives its reward
 * and then turns the card. If all packs are bought by then, the turn is followed by Join, which
 * slides the cards together and swaps them for the full picture. NeedsCardTurningAnimationIndex on
 * the sale holds a turn that is still due, so it outlives this window.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using rewards;
using views.kit.flares;
using views.kit.recipes;

namespace sales;

/// <summary>Three cards that turn over one by one, and then join to a picture.</summary>
public sealed class ThreeProductSaleWindowController : ProductSaleWindowBase
{
    /// <summary>
    /// Times are in seconds; SpliceMovement is a distance.
    /// </summary>
    const float BetweenCards = 0.1f, AfterTurning = 0.25f, JoinTime = 1 / 6f, SpliceMovement = 50, GrowTime = 2 / 15f,
        ShrinkTime = 4 / 15f, PictureFlareStart = 0.2f;

    [Bound] List<ThreeProductSalePresenter> _salePresenters;
    [Bound] Label _bottomStatusText;
    [Bound] CanvasGroup _timerObject;

    /// <summary>The complete picture.</summary>
    [Bound] Node _fullTakenStateContainer;

    [Bound] Image _allIsTakenImage;
    [Bound] CanvasGroup _fullImageAdditive;
    [Bound] UIFlare _fullPictureFlare;

    protected override IReadOnlyList<ProductSalePresenter> SalePresenters => _salePresenters;

    ThreeProductSaleController? Picture => Sale as ThreeProductSaleController;

    /// <summary>Whether everything is sold and all cards have turned over.</summary>
    bool IsFinished => Picture is { AllIsPurchased: true, NeedsCardTurningAnimationIndex: null };

    protected override bool Fits(ProductSaleControllerBase sale) => sale is ThreeProductSaleController;

    protected override void BeforeShow(string? argument)
    {
        base.BeforeShow(argument);
        _bottomStatusText.Text = LocalizationManager.GetTranslation(IsFinished ? "pictureOffer_Full" : "pictureOffer_Description");
        if (Picture is not { } sale) return;
        _allIsTakenImage.Sprite = FindPicture(sale.Picture.FullPictureSpriteName);
        if (IsFinished) ShowFullPicture();
    }

    protected override void InitPresenter(ProductSalePresenter card, int position, bool isTaken)
    {
        var piece = _salePresenters[position];
        bool willBeTurned = Picture!.NeedsCardTurningAnimationIndex == position;
        piece.SetPicture(FindPicture(Picture.Picture.PictureSpriteNames[position]));
        // A card that is due to turn is set up as not taken, so that it still shows its front when
        // the animation starts.
        base.InitPresenter(card, position, isTaken && !willBeTurned);
        if (willBeTurned) piece.SetWillBeTurned();
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (IsFinished)
        {
            Picture!.Data.NeedToShowWindow = false;
            sequence.InsertCall(PictureFlareStart, () => _fullPictureFlare.MoveOnce());
            return;
        }
        ReadyToUseAnimations.MakeBottomTextAppearAnimation(_bottomStatusText, delay: 0);
        float start = BetweenCards;
        foreach (var card in _salePresenters)
        {
            sequence.Insert(start, card.MakeAppearAnimation());
            start += BetweenCards;
        }
        sequence.Insert(0.2, _timerObject.TweenAlpha(1, 0.4f).From(0));
        // By now start lies one step after the last card: with three cards they appear at 0.1, 0.2
        // and 0.3 s, and the turn begins at 0.4 s.
        if (Picture?.NeedsCardTurningAnimationIndex is { } paid) sequence.InsertCall(start, () => MakeCardTurningAnimation(paid));
    }

    /// <summary>Gives the content before the card turns. If the player leaves before that, it turns the next time.</summary>
    protected override void Claim(ProductSaleControllerBase sale, int position) => Collect(sale, position).Forget();

    async Task Collect(ProductSaleControllerBase sale, int position)
    {
        sale.MarkGoodsPurchased(position);
        _salePresenters[position].SetWillBeTurned();
        // The reward is started here but awaited only after the save has been requested, so saving
        // doesn't wait for the reward's animation.
        var collecting = _salePresenters[position].CollectFastReward(
            Goods[position].Reward!, new RewardStatisticData("three_product_sale", position.ToString(CultureInfo.InvariantCulture)));
        SystemController.UserController.SaveUserData().Forget();
        await collecting;
        if (UiActive()) MakeCardTurningAnimation(position);
    }

    void MakeCardTurningAnimation(int position)
    {
        if (Picture is not { } sale) return;
        // Cleared before IsFinished is next read, and so that the same card doesn't turn again at
        // the next opening.
        sale.NeedsCardTurningAnimationIndex = null;
        var turning = _salePresenters[position].MakeCardTurningAnimation();
        if (!sale.AllIsPurchased) return;
        sale.Data.NeedToShowWindow = false;
        new Sequence().WithTarget(this).InsertCall(turning.Duration + AfterTurning, Join);
    }

    void Join()
    {
        var joining = new Sequence().WithTarget(this);
        // The offset is (1 - i) * 50, so card 0 gets 50, card 1 gets 0 and card 2 gets -50: the
        // outer cards close in on the middle one.
        foreach (var (i, card) in _salePresenters.Index()) card.MakeCardSpliceAnimation(joining, (1 - i) * SpliceMovement, JoinTime);
        _fullImageAdditive.Node.ActiveSelf = true;
        _bottomStatusText.Text = LocalizationManager.GetTranslation("pictureOffer_Full");
        // Everything here waits for JoinTime, when the cards meet. The overlay fades from full
        // strength at that moment, which covers the swap from cards to picture.
        joining.InsertCall(JoinTime, ShowFullPicture)
            .Insert(JoinTime, _fullImageAdditive.TweenAlpha(0, ShrinkTime).From(1))
            .Insert(JoinTime, Bounce(_fullTakenStateContainer)).Insert(JoinTime, Bounce(_bottomStatusText.Node))
            .InsertCall(JoinTime + PictureFlareStart, () => _fullPictureFlare.MoveOnce());

        // Adds 0.1 to the scale on both axes and returns to the start value: 1 grows to 1.1 in
        // about 0.13 s and shrinks back in about 0.27 s.
        static Sequence Bounce(Node part) => ReadyToUseAnimations.DoBounceInSequence(part, part.Scale + new Vector2(0.1f), part.Scale, GrowTime, ShrinkTime);
    }

    void ShowFullPicture()
    {
        foreach (var card in _salePresenters) card.Node.ActiveSelf = false;
        _fullTakenStateContainer.ActiveSelf = true;
    }

    Sprite? FindPicture(string name) => SystemController.ResourceManager.GetSpriteByName(name, Sale!.Proto.ResourceGroup);
}
