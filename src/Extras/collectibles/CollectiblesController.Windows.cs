using level.difficulty;
using model.config;
using popups;
using views;
using views.dialogs;

namespace collectibles;

/// <summary>Opens the album and its pages.</summary>
partial class CollectiblesController : IBringCards
{
    /// <summary>The pictures of the album itself. Those of the cards are in the packs of their groups.</summary>
    static readonly ResourceGroup[] AlbumPacks = [ResourceGroup.expansion_29_collectibles_gui, ResourceGroup.expansion_29_collectibles_win];

    static ViewManager Views => SystemController.ViewManager;
    static IEnumerable<ResourceGroup> CardPacks => Model.CollectiblesGroups.Select(static group => group.ResourceGroup);

    public static bool IsCardPackDownloaded(string cardId) =>
        Model.GetCollectibleModel(cardId) is { } card && SystemController.ExpansionController.IsPackDownloaded(GetGroupModel(card.GroupId).ResourceGroup);

    /// <summary>Whether the packs that all parts of the feature need are downloaded.</summary>
    public static bool DefaultPacksDownloaded() =>
        Model.Expansion.Expansions.TrueForAll(static pack => SystemController.ExpansionController.IsPackDownloaded(pack.ExpansionId));

    public bool HasAllCards => AllPacksDownloaded();

    public static bool AllPacksDownloaded() => DefaultPacksDownloaded() && CardPacks.All(SystemController.ExpansionController.IsPackDownloaded);

    /// <summary>Opens the album as soon as it is loaded.</summary>
    public void TryShowCollectiblesWin()
    {
        // It no longer needs to open automatically.
        if (Data.FirstCardsReceived) ActionSystemController.RemoveAction(Priority.CollectiblesMT);
        WithPacks(AlbumPacks, Window.Empty, static hidden =>
            Views.Show<PackLoaderWinController, PackLoaderWinParams>(Window.PackLoaderWin, new PackLoaderWinParams(LoadAlbum, ShowAlbum), withHide: hidden));

        static IEnumerable<Task> LoadAlbum()
        {
            ResourceGroup[] packs = [.. AlbumPacks, .. CardPacks];
            yield return SystemController.ResourceManager.LoadGroups(packs, ResourceSource.CollectiblesWindow, loadWithoutLoadsQueue: true).LoadingTask;
        }

        static void ShowAlbum() =>
            Views.Show<CollectiblesWindowController, bool>(Window.CollectiblesWindow, false, withHide: Window.PackLoaderWin);
    }

    /// <summary>Releases the pictures when the player has closed the album.</summary>
    public static void ReleaseWinResources() =>
        SystemController.ResourceManager.ReleaseGroups([.. AlbumPacks, .. CardPacks], ResourceSource.CollectiblesWindow);

    /// <param name="page">The page that the player comes from; null for the album.</param>
    public static void ShowXCardWindow(CollectiblesGroupWindowParams? page, Window from) => WithPacks([.. CardPacks], from, hidden =>
        Views.Show<CollectiblesXCardWindowController, CollectiblesGroupWindowParams>(Window.CollectiblesXCardWindow, page, withHide: hidden));

    /// <summary>
    /// Opens the album if it contains something new, after all waiting cards have been revealed.
    /// </summary>
    public void ShowAlbumIfNew()
    {
        if (!_needShowSceneAfterMT) return;
        _needShowSceneAfterMT = false;
        AddAction(Priority.CollectiblesMT, TryShowCollectiblesWin);
    }

    /// <summary>Downloads packs that are needed now, with a visible progress.</summary>
    /// <param name="open">Receives the window that still has to be hidden.</param>
    static void WithPacks(ResourceGroup[] packs, Window from, Action<Window> open)
    {
        var missing = Array.FindAll(packs, static pack => !SystemController.ExpansionController.IsPackDownloaded(pack));
        if (missing.Length == 0)
        {
            open(from);
            return;
        }
        var parameters = new AssetsLoaderPanelControllerParams(missing, Follow, BackgroundLoading: false);
        Views.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(Window.AssetsLoader, parameters, withHide: from);

        void Follow(Task hiding, bool isThere)
        {
            if (isThere) open(Window.Empty);
        }
    }
}
