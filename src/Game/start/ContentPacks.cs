using content;
using core;
using engine;
using engine.scene;
using engine.tasks;
using model.config;
using views.dialogs;

namespace start;

/// <summary>Downloads the content that the player needs, behind the loading screen.</summary>
sealed class ContentPacks(ISystemController game, Node canvas)
{
    const float SecondsBetweenLooks = 0.1f;

    /// <summary>Seconds without any data after which the connection counts as lost.</summary>
    const double Patience = 15;

    IExpansionController Content => game.ExpansionController;

    /// <summary>Whether the player's current scene can be shown.</summary>
    bool HasPlace =>
        Content.IsPackDownloaded(game.SystemModel.WorldModel.GetTerritoryByID(game.User.worldState.CurrentTerritoryID)?.ResourceGroup ?? ResourceGroup.none);

    public async Task Prepare()
    {
        var loaders = Content.GetAllExpansionLoaders();
        foreach (var loader in loaders) loader.Init(VersionUtility.IsMetaOffVersion());
        if (VersionUtility.IsMetaOffVersion()) return;
        ResourceGroup[] packs = [.. loaders.SelectMany(static loader => loader.GetPackToUpdate()).Distinct()];
        if (!packs.All(Content.IsPackDownloaded) && (!HasPlace || HasRoom(packs)))
        {
            await MakeRoom(packs);
            await Download(packs);
        }
        await Task.WhenAll(loaders.Select(static loader => loader.AfterPacksPreloaded()));
        Content.UpdatePacks();
    }

    /// <summary>Asks the player to free disk space until there is enough.</summary>
    async Task MakeRoom(ResourceGroup[] packs)
    {
        if (HasRoom(packs)) return;
        while (!HasRoom(packs))
        {
            if (!game.ViewManager.IsShowing(Window.AssetsLoader))
            {
                game.ViewManager.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
                    Window.AssetsLoader, new AssetsLoaderPanelControllerParams(packs, null, BackgroundLoading: true), parent: canvas);
            }
            await Wait.Seconds(SecondsBetweenLooks);
        }
        game.ViewManager.Hide(Window.AssetsLoader);
    }

    bool HasRoom(ResourceGroup[] packs) => DiskSpace.HasRoom(Content.GetPacksSizeToLoad(packs));

    /// <summary>Downloads the packs. If the current scene can be shown, waits only briefly, and continues in the background.</summary>
    async Task Download(ResourceGroup[] packs)
    {
        var status = Content.DownloadsPacks(packs);
        await game.LoaderController.ShowPacksLoading();
        var clock = Engine.Current.Clock;
        double begun = clock.UnscaledTime, heard = begun;
        float progress = 0;
        while (!status.IsPacksLoaded)
        {
            if (status.Progress > progress) (progress, heard) = (status.Progress, clock.UnscaledTime);
            bool isComing = game.ServerController.CheckInternet() && clock.UnscaledTime < heard + Patience;
            if (HasPlace && (!isComing || clock.UnscaledTime > begun + Patience)) break;
            if (isComing) await Wait.NextFrame();
            else
            {
                await NoInternet.WaitForRetry(game, canvas);
                heard = clock.UnscaledTime;
            }
        }
        await game.LoaderController.HidePacksLoading();
    }
}
