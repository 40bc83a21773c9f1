/*
 * Lists the groups that still lack cards and exchanges a joker card for the one picked.
 * HandleArguments starts InitElements, which clones a row per incomplete group and gives each the
 * same callback, OnIconClick. The selection is therefore one field shared by all rows, and a
 * second tap on the selected card goes to Buy. A purchase leads to a group's page, and so does
 * closing, unless the player came from the album.
 */
using System.Collections;
using core;
using engine.scene;
using engine.ui;
using engine.ui.controls;
using engine.ui.layout;
using model.config;
using model.content;
using views;

namespace collectibles;

/// <summary>
/// Shows all missing cards, of which the player can choose one for a joker card: the first tap selects it, the second one takes it. The argument is
/// the page that the player comes from, or null for the album.
/// </summary>
public sealed class CollectiblesXCardWindowController : BaseUIController<CollectiblesGroupWindowParams>, ITutorialWindowTarget
{
    const float FadeTime = 0.15f;

    [Bound] Button _closeButton;
    [Bound] ScrollView _scroll;
    [Bound] CanvasGroup _presentersParent;
    [Bound] CollectiblesXCardWindowGroupPresenter _groupPresenterPrefab;
    [Bound] CollectibleIconPresenter _cardPrefab;

    readonly List<CollectiblesXCardWindowGroupPresenter> _presenters = [];
    CollectiblesGroupWindowParams? _page;
    CollectibleIconPresenter? _selected;

    static CollectiblesController Album => Features.Get<CollectiblesController>();

    public Node? GetTutorialElement(string elementName) => Node;

    protected override void PrepareLinks() => _closeButton.Clicked.Add(CloseWindow);

    protected override void ReportAction(string action) => Album.SendStatistic("collection_card_x", action);

    protected override void HandleArguments(CollectiblesGroupWindowParams? argument)
    {
        _page = argument;
        // Hides the rows while they are added over several frames, until the list has been
        // scrolled into place.
        _presentersParent.Alpha = 0;
        Run(InitElements());
    }

    /// <summary>Creates one group per frame, then scrolls to the one that the player comes from.</summary>
    IEnumerator InitElements()
    {
        foreach (var group in SystemController.SystemModel.CollectiblesModel.CollectiblesGroups)
        {
            if (Album.IsGroupCollected(group)) continue;
            _presenters.Add(_groupPresenterPrefab.Clone(_presentersParent.Node, group, _cardPrefab, OnIconClick));
            yield return null;
        }
        // ScrollTo reads sizes and positions, so the layout of the new rows must be calculated
        // first.
        LayoutStage.Rebuild(_presentersParent.Node);
        // No row matches without a page, or if the page's group is complete and was skipped above.
        // The list then stays where it is.
        if (_presenters.Find(row => row.Model == _page?.GroupModel) is { } opening) ScrollTo(opening.Node);
        _presentersParent.TweenAlpha(1, FadeTime);
    }

    /// <summary>
    /// Turns the row's distance from the top of the list into a scroll position, where 1 is the
    /// top. With a list of 2000 in a view of 800, 1200 are hidden; a row 300 below the top gives 1
    /// - 0.25 = 0.75, and one at 1500 is clamped to 0. A list that fits is not scrolled, which also
    /// avoids dividing by zero.
    /// </summary>
    void ScrollTo(Node row)
    {
        var list = _presentersParent.Node;
        float hidden = list.Size.Y - _scroll.Node.Size.Y;
        float above = list.Rect.Top - row.LocalPosition.Y - row.Rect.Top;
        if (hidden > 0) _scroll.VerticalPosition = 1 - Math.Clamp(above / hidden, 0, 1);
    }

    void OnIconClick(CollectibleIconPresenter card)
    {
        if (_selected == card)
        {
            Buy(card.Model);
            return;
        }
        Album.SendStatistic("collection_card_x", "tap", card.Model, group: card.Model.GroupId, id: card.Model.Id);
        _selected?.HideBacklight();
        _selected = card;
        card.ShowBacklight();
    }

    void Buy(CollectibleModel card)
    {
        // After a failed purchase the card stays selected, so the next tap on it tries again.
        if (!Album.BuyCollectible(card)) return;
        Album.SendStatistic("collection_card_x", "get", card, group: card.GroupId, id: card.Id);
        // Opens the group of the new card, which can differ from the page the player came from.
        ShowPage(new CollectiblesGroupWindowParams(CollectiblesController.GetGroupModel(card.GroupId)));
    }

    void CloseWindow()
    {
        if (_page != null) ShowPage(_page);
        else
            SystemController.ViewManager.Show<CollectiblesWindowController, bool>(
                Window.CollectiblesWindow, false, withHide: Window.CollectiblesXCardWindow);
    }

    static void ShowPage(CollectiblesGroupWindowParams page) =>
        SystemController.ViewManager.Show<CollectiblesGroupWindowController, CollectiblesGroupWindowParams>(
            Window.CollectiblesGroupWindow, page, withHide: Window.CollectiblesXCardWindow);
}
