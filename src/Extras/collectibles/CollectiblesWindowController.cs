/*
 * Fills the album window from the model's groups and leads on to a group's page, to the help or
 * out of the album. HandleArguments starts the coroutine CreateItems, which clones one icon per
 * group into _icons; the tutorial lookup searches that list, so a group can be found only once its
 * icon exists. The scroll position travels through the shared CollectiblesController: Hide stores
 * it there, and a later opening with the argument true reads it back.
 */
using System.Collections;
using System.Numerics;
using core;
using engine.scene;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using tutorial;
using views;

namespace collectibles;

/// <summary>The album with all its groups. The argument says whether the player returns from one of them, which restores the scroll position.</summary>
public sealed class CollectiblesWindowController : BaseUIController<bool>, ITutorialWindowTarget
{
    const float ScrollTime = 0.2f, FadeTime = 0.3f;

    /// <summary>Scroll position below which a button leads back to the top.</summary>
    const float NearTop = 0.99f;

    [Bound] Button _closeButton, _goUpButton, _infoButton;
    [Bound] ScrollView _scroll;
    [Bound] CollectiblesGroupIcon _groupIcon;
    [Bound] CanvasGroup _items;
    [Bound] CollectiblesProgress _jokerBar;

    /// <summary>Shown when the whole album is complete.</summary>
    [Bound] Node _celebration;

    [Bound] CollectiblesBottomBarItemPresenter _cardsCounter, _setsCounter;

    readonly List<CollectiblesGroupIcon> _icons = [];

    static CollectiblesController Album => Features.Get<CollectiblesController>();
    static CollectiblesModel Model => SystemController.SystemModel.CollectiblesModel;

    public override Task Show()
    {
        Album.SendStatistic("collection_window", "show");
        Album.Data.ResetUnseenCards();
        _cardsCounter.Init(Album.Data.CollectiblesCards.Count, Model.GetAllCollectiblesCount());
        _setsCounter.Init(Album.CollectedGroupsCount(), Model.GetAllGroupsCount(), Album.GetActiveGroupCount());
        return base.Show();
    }

    public override Task Hide()
    {
        Album.SendStatistic("collection_window", "hide");
        // Stored on every hide, since OpenGroup also hides this window and the player may return
        // from the group.
        Album.LastScrollPos = _scroll.VerticalPosition;
        return base.Hide();
    }

    /// <summary>
    /// A name other than the fixed ones is taken as a group id. The result is null if no icon
    /// matches, as for "first_closed" when all groups are collected.
    /// </summary>
    public Node? GetTutorialElement(string elementName) => elementName switch
    {
        "progress_bar" or "progress_bar_card" => _jokerBar.Node,
        "first_closed" => _icons.Find(static icon => !Album.IsGroupCollected(icon.Model))?.Node,
        _ => _icons.Find(icon => icon.Model.GroupId == elementName)?.Node,
    };

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(OnClose);
        _goUpButton.Clicked.Add(ScrollUp);
        // The top is at 1, so the button appears at 0.98 and is hidden at 0.995.
        _scroll.Changed.Add(position => _goUpButton.Node.ActiveSelf = position.Y < NearTop);
        _infoButton.Clicked.Add(ShowHelp);
    }

    protected override void HandleArguments(bool needScrollToLastPos) => Run(CreateItems(needScrollToLastPos ? Album.LastScrollPos : null));

    /// <summary>Creates one group per frame, so that the window opens smoothly with any number of groups.</summary>
    IEnumerator CreateItems(float? place)
    {
        // The position is a fraction of the scrollable height, so it can be restored only when all
        // groups exist. Until then the growing list stays invisible, and it fades in afterwards.
        if (place != null) _items.Alpha = 0;
        foreach (var group in Model.CollectiblesGroups)
        {
            _icons.Add(_groupIcon.Clone(_items.Node, group, OpenGroup, CelebrateLast));
            yield return null;
        }
        if (place is not { } last) yield break;
        _scroll.VerticalPosition = last;
        _items.TweenAlpha(1, FadeTime);
    }

    void OpenGroup(CollectibleGroupModel group) => SystemController.ViewManager.Show<CollectiblesGroupWindowController, CollectiblesGroupWindowParams>(
        Window.CollectiblesGroupWindow, new CollectiblesGroupWindowParams(group), withHide: Window.CollectiblesWindow);

    /// <summary>
    /// A single group whose reward has not been received keeps the celebration hidden.
    /// </summary>
    void CelebrateLast() => _celebration.ActiveSelf = Model.CollectiblesGroups.TrueForAll(Album.IsGroupRewardReceived);

    void OnClose()
    {
        Album.SendStatistic("collection_window", "close");
        // Done only on closing: OpenGroup leaves the new cards and the resources as they are.
        Album.Data.NewCollectibles.Clear();
        CollectiblesController.ReleaseWinResources();
        Close();
    }

    void ScrollUp()
    {
        Album.SendStatistic("collection_window", "back");
        _scroll.TweenPosition(new Vector2(_scroll.HorizontalPosition, 1), ScrollTime);
    }

    void ShowHelp()
    {
        Album.SendStatistic("collection_window", "how_to_play");
        HelpWindowController.Open(Window.CollectiblesHelpWindow, ThisWindow);
    }
}
