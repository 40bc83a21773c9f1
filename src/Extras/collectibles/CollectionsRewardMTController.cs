/*
 * Queues new cards and runs the window that reveals them. Add fills the list; ShowMT loads the
 * pictures, hands the list to the window and waits for the task in _closed, which OnWindowClosed
 * completes, before it releases the pictures. Input and popups are held back only while the window
 * is being prepared, not while it is open.
 */
using core;
using model.config;
using popups;
using rewards;
using views;

namespace collectibles;

/// <summary>Keeps new cards until they are revealed, usually directly after the rewards window.</summary>
public sealed class CollectionsRewardMTController : BaseController, IAfterRewardsMT, IPopupBlocker, IWindowClosedCallbackReceiver
{
    List<CollectibleMTCard> _cardsToShow = [];
    TaskCompletionSource _closed = new();

    /// <summary>Whether their pictures are being loaded.</summary>
    bool _isPreparing;

    /// <summary>Whether cards are being revealed, until the last one has arrived in the album.</summary>
    public bool IsUnderWay => _cardsToShow.Count > 0 || SystemController.ViewManager.Get<CollectiblesMT>(Window.CollectiblesMT) is { HasArrived: false };

    bool IPopupBlocker.IsBusy => _isPreparing;

    /// <summary>
    /// Evaluated anew from the current list at each use. Several cards of one group yield its pack
    /// once.
    /// </summary>
    IEnumerable<ResourceGroup> Packs => _cardsToShow
        .Select(static card => CollectiblesController.GetGroupModel(card.Model.GroupId).ResourceGroup)
        .Prepend(ResourceGroup.expansion_29_collectibles_gui).Distinct();

    public void Add(IEnumerable<CollectibleMTCard> cards) => _cardsToShow.AddRange(cards);

    public bool CheckNeedToShowMT() => _cardsToShow.Count > 0 && !_isPreparing;

    public void Preload() => SystemController.ResourceManager.LoadGroups(Packs, ResourceSource.CollectiblesMT);

    public async Task ShowMT()
    {
        if (!CheckNeedToShowMT()) return;
        // A fixed copy, because _cardsToShow is replaced below and Packs would then no longer name
        // the groups to release.
        ResourceGroup[] packs = [.. Packs];
        _isPreparing = true;
        SystemController.ViewManager.SetInputEnabled(InputSource.CollectiblesMT, value: false);
        try
        {
            await SystemController.ResourceManager.LoadGroups(packs, ResourceSource.CollectiblesMT).LoadingTask;
            // A completed source cannot be reused, so each opening needs a new one, set before the
            // window can report that it closed.
            _closed = new TaskCompletionSource();
            SystemController.ViewManager.Show<CollectiblesMT, CollectiblesMTParams>(
                Window.CollectiblesMT, new CollectiblesMTParams(_cardsToShow), receiver: this, withHideCurrent: true);
            // Replaced rather than cleared, since the window was given the old list.
            _cardsToShow = [];
            // Without its content, the window does not open.
            if (!SystemController.ViewManager.IsVisited(Window.CollectiblesMT)) _closed.SetResult();
            Features.Get<CollectiblesController>().ShowAlbumIfNew();
        }
        finally
        {
            // Also reached when loading fails, so that input does not stay disabled.
            SystemController.ViewManager.SetInputEnabled(InputSource.CollectiblesMT, value: true);
            _isPreparing = false;
        }
        await _closed.Task;
        SystemController.ResourceManager.ReleaseGroups(packs, ResourceSource.CollectiblesMT);
    }

    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful)
    {
        // Does nothing if the task is already complete, where SetResult would throw.
        if (window == Window.CollectiblesMT) _closed.TrySetResult();
    }
}
