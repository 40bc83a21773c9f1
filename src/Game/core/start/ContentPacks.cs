using content;
using engine;
using engine.scene;
using engine.tasks;
using model.config;
using views.dialogs;

namespace core.start;

/// <summary>Sees to it that the content which this player needs is on the computer, behind the loading screen.</summary>
sealed class ContentPacks(ISystemController game, Node canvas)
{
    const float SpareMegabytes = 1, SecondsBetweenLooks = 0.1f;

    /// <summary>In seconds: when nothing has come for so long, the player is asked to look after his connection.</summary>
    const double Patience = 15;

    IExpansionController Content => game.ExpansionController;

    public async Task Prepare()
    {
        var loaders = Content.GetAllExpansionLoaders();
        foreach (var loader in loaders) loader.Init(game.IsMetaOff);
        if (game.IsMetaOff) return;
        ResourceGroup[] packs = [.. loaders.SelectMany(static loader => loader.GetPackToUpdate()).Distinct()];
        if (!packs.All(Content.IsPackDownloaded))
        {
            await MakeRoom(packs);
            await Download(packs);
        }
        await Task.WhenAll(loaders.Select(static loader => loader.AfterPacksPreloaded()));
        Content.UpdatePacks();
    }

    /// <summary>The player is told what is missing until the disk has room for it.</summary>
    async Task MakeRoom(ResourceGroup[] packs)
    {
        if (HasRoom(packs)) return;
        game.ViewManager.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
            Window.AssetsLoader, new AssetsLoaderPanelControllerParams(packs, null, BackgroundLoading: true), parent: canvas);
        while (!HasRoom(packs)) await Wait.Seconds(SecondsBetweenLooks);
        game.ViewManager.Hide(Window.AssetsLoader);
    }

    bool HasRoom(ResourceGroup[] packs) => DiskSpace.GetFreeMegabytes() > Content.GetPacksSizeToLoad(packs) + SpareMegabytes;

    async Task Download(ResourceGroup[] packs)
    {
        var status = Content.DownloadsPacks(packs);
        await game.LoaderController.ShowPacksLoading();
        var clock = Engine.Current.Clock;
        for (var (progress, heard) = (0f, clock.UnscaledTime); !status.IsPacksLoaded;)
        {
            if (status.Progress != progress) (progress, heard) = (status.Progress, clock.UnscaledTime);
            if (game.ServerController.CheckInternet() && clock.UnscaledTime < heard + Patience) await Wait.NextFrame();
            else
            {
                await NoInternet.WaitForRetry(game, canvas);
                heard = clock.UnscaledTime;
            }
        }
        await game.LoaderController.HidePacksLoading();
    }
}
