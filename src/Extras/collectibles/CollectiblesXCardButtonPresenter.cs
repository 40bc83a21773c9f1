/*
 * Sets up the exchange button of a group's page and reacts to its tap. PrepareLinks chooses the
 * background, counter and tooltip text once, while OnButtonClick asks the album again before it
 * opens the exchange window or shows the tooltip.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views;
using views.kit.bubbles;

namespace collectibles;

/// <summary>Offers to exchange a joker card for a missing one, on a page of the album.</summary>
public sealed class CollectiblesXCardButtonPresenter : BaseUIController<CollectiblesGroupWindowParams>
{
    [Bound] Button _trigger;

    /// <summary>Backgrounds with and without a card to exchange.</summary>
    [Bound] Node _blueBack, _grayBack;

    [Bound] Node _counter;
    [Bound] Label _counterValue;
    [Bound] TextBubblePresenter _tooltip;
    CollectiblesGroupWindowParams? _page;

    static CollectiblesController Album => Features.Get<CollectiblesController>();

    protected override void HandleArguments(CollectiblesGroupWindowParams? argument) => _page = argument;

    protected override void PrepareLinks()
    {
        bool canBuy = Album.CanBuyCollectible();
        (_blueBack.ActiveSelf, _grayBack.ActiveSelf, _counter.ActiveSelf) = (canBuy, !canBuy, canBuy);
        _counterValue.Text = Album.Data.CollectedXCards.ToString(CultureInfo.InvariantCulture);
        // The tooltip appears only when no exchange is possible, so its text tells a complete
        // album from a lack of joker cards.
        _tooltip.Init(Album.AllCardsCollected()
            ? ScriptLocalization.collect_tooltips_hub_wildcard_all_collected
            : ScriptLocalization.collect_tooltips_album_cardX, autoHide: true);
        _trigger.Clicked.Add(OnButtonClick);
    }

    void OnButtonClick()
    {
        // Without a page there is no group to report, but the exchange still opens and treats null
        // as coming from the album.
        if (_page != null) Album.SendGroupStatistic("collection_album", "exchange", _page.GroupModel.GroupId);
        if (Album.CanBuyCollectible()) CollectiblesController.ShowXCardWindow(_page, Window.CollectiblesGroupWindow);
        else _tooltip.Show();
    }
}
