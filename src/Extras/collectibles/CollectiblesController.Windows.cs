using level.difficulty;
using model.config;
using popups;
using views;
using views.dialogs;

namespace collectibles;

/// <summary>The way into the album.</summary>
partial class CollectiblesController : IBringCards
{
    /// <summary>What the album itself is drawn with; the pictures of the cards lie in the groups' own packs.</summary>
    static readonly ResourceGroup[] AlbumPacks = [ResourceGroup.expansion_29_collectibles_gui, ResourceGroup.expansion_29_collectibles_win];

    static ViewManager Views => SystemController.ViewManager;
    static IEnumerable<ResourceGroup> CardPacks => Model.CollectiblesGroups.Select(static group => group.ResourceGroup);

    public static bool IsCardPackDownloaded(string cardId) =>
        Model.GetCollectibleModel(cardId) is { } card && SystemController.ExpansionController.IsPackDownloaded(GetGroupModel(card.GroupId).ResourceGroup);

    /// <summary>What every part of the feature needs is there.</summary>
    public static bool DefaultPacksDownloaded() =>
        Model.Expansion.Expansions.TrueForAll(static pack => SystemController.ExpansionController.IsPackDownloaded(pack.ExpansionId));

    public bool HasAllCards => AllPacksDownloaded();

    public static bool AllPacksDownloaded() => DefaultPacksDownloaded() && CardPacks.All(SystemController.ExpansionController.IsPackDownloaded);

    /// <summary>Opens the album as soon as it is there.</summary>
    public void TryShowCollectiblesWin()
    {
        // It need not open by itself any more.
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

    /// <summary>The player has closed the album.</summary>
    public static void ReleaseWinResources() =>
        SystemController.ResourceManager.ReleaseGroups([.. AlbumPacks, .. CardPacks], ResourceSource.CollectiblesWindow);

    /// <param name="page">The page from which the player comes; null when he comes from the album.</param>
    public static void ShowXCardWindow(CollectiblesGroupWindowParams? page, Window from) => WithPacks([.. CardPacks], from, hidden =>
        Views.Show<CollectiblesXCardWindowController, CollectiblesGroupWindowParams>(Window.CollectiblesXCardWindow, page, withHide: hidden));

    /// <summary>The player sees how packs are downloaded that he needs now.</summary>
    /// <param name="open">Told which window is still to be hidden.</param>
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

    /// <summary>Once nothing waits to be shown that is on its way into the album.</summary>
    public void ShowAlbumIfNew()
    {
        if (!_needShowSceneAfterMT) return;
        _needShowSceneAfterMT = false;
        AddAction(Priority.CollectiblesMT, TryShowCollectiblesWin);
    }
}
