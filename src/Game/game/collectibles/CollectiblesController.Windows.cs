using game.flow;
using model.config;
using model.content;
using ui.collectibles;
using views.dialogs;

namespace game.collectibles;

/// <summary>The way into the album.</summary>
partial class CollectiblesController
{
    /// <summary>What the album itself is drawn with; the pictures of the cards lie in the groups' own packs.</summary>
    static readonly ResourceGroup[] AlbumPacks = [ResourceGroup.expansion_29_collectibles_gui, ResourceGroup.expansion_29_collectibles_win];

    static IEnumerable<ResourceGroup> CardPacks => Model.CollectiblesGroups.Select(static group => group.ResourceGroup);

    public static bool IsCardPackDownloaded(string cardId) =>
        Model.GetCollectibleModel(cardId) is { } card && SystemController.ExpansionController.IsPackDownloaded(GetGroupModel(card.GroupId).ResourceGroup);

    /// <summary>What every part of the feature needs is there.</summary>
    public static bool DefaultPacksDownloaded() =>
        Model.Expansion.Expansions.TrueForAll(static pack => SystemController.ExpansionController.IsPackDownloaded(pack.ExpansionId));

    public static bool AllPacksDownloaded() => DefaultPacksDownloaded() && CardPacks.All(SystemController.ExpansionController.IsPackDownloaded);

    /// <summary>Opens the album as soon as it is there.</summary>
    public void TryShowCollectiblesWin()
    {
        // It need not open by itself any more.
        if (_data.FirstCardsReceived) ActionSystemController.RemoveAction(Priority.CollectiblesMT);
        WithPacks(AlbumPacks, Window.Empty, static hidden => SystemController.ViewManager.Show<PackLoaderWinController, PackLoaderWinParams>(
            Window.PackLoaderWin, new PackLoaderWinParams(
                static () => [SystemController.ResourceManager.LoadGroups([.. AlbumPacks, .. CardPacks], ResourceSource.CollectiblesWindow, loadWithoutLoadsQueue: true).LoadingTask],
                static () => SystemController.ViewManager.Show<CollectiblesWindowController, bool>(Window.CollectiblesWindow, false, withHide: Window.PackLoaderWin)),
            withHide: hidden));
    }

    /// <summary>The player has closed the album.</summary>
    public static void ReleaseWinResources() => SystemController.ResourceManager.ReleaseGroups([.. AlbumPacks, .. CardPacks], ResourceSource.CollectiblesWindow);

    /// <param name="page">The page from which the player comes; null when he comes from the album.</param>
    public void ShowXCardWindow(CollectiblesGroupWindowParams? page, Window from) => WithPacks([.. CardPacks], from, hidden =>
        SystemController.ViewManager.Show<CollectiblesXCardWindowController, CollectiblesGroupWindowParams>(Window.CollectiblesXCardWindow, page, withHide: hidden));

    /// <summary>The player sees how packs are downloaded that he needs now.</summary>
    /// <param name="open">Told which window is still to be hidden.</param>
    static void WithPacks(ResourceGroup[] packs, Window from, Action<Window> open)
    {
        var missing = Array.FindAll(packs, static pack => !SystemController.ExpansionController.IsPackDownloaded(pack));
        if (missing.Length == 0) open(from);
        else SystemController.ViewManager.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(Window.AssetsLoader, new AssetsLoaderPanelControllerParams(missing, (_, isThere) =>
        {
            if (isThere) open(Window.Empty);
        }, BackgroundLoading: false), withHide: from);
    }

    /// <summary>Once nothing waits to be shown that is on its way into the album.</summary>
    public void ShowAlbumIfNew()
    {
        if (!_needShowSceneAfterMT) return;
        _needShowSceneAfterMT = false;
        ActionSystemController.AddAction(Priority.CollectiblesMT, _ => TryShowCollectiblesWin(), blockByLimit: false, canInvokeWithoutDelay: true);
    }
}
