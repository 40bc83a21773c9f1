using core;
using model.config;
using model.user;
using views;

namespace content;

/// <summary>Downloads packs before the player needs them. It checks whenever the player returns to the world, and when the connection returns.</summary>
public abstract class BaseAutoLoader : BaseController
{
    protected static UserData User => SystemController.User;
    protected static int Level => User.MaxCompletedMatch3Level;

    protected void BaseInit(bool isMetaOff)
    {
        if (isMetaOff) return;
        // Removed first, because a restart of the game runs this again.
        SystemController.ViewManager.SceneShowing -= Handler_WorldLoading;
        SystemController.ViewManager.SceneShowing += Handler_WorldLoading;
        SystemController.ExpansionController.LoadedCallback -= ExpansionLoaded;
        SystemController.ExpansionController.LoadedCallback += ExpansionLoaded;
        SystemController.ServerController.InternetStateChanged -= Handler_InternetChange;
        SystemController.ServerController.InternetStateChanged += Handler_InternetChange;
    }

    /// <summary>Requests the packs for the player's current progress.</summary>
    protected abstract void DownloadRequiredPacks();

    /// <summary>Called when a pack has been downloaded, by any request.</summary>
    protected virtual void ExpansionLoaded(ResourceGroup resourceGroup)
    {
    }

    protected void DownloadRequiredPacks(IEnumerable<ResourceGroup> requiredPacks)
    {
        ResourceGroup[] missing = [.. requiredPacks.Where(static pack => !SystemController.ExpansionController.IsPackDownloaded(pack))];
        if (missing.Length > 0) SystemController.ExpansionController.DownloadsPacks(missing);
    }

    void Handler_WorldLoading(Scene scene)
    {
        if (ViewManager.IsSceneIsMeta(scene) && SystemController.ServerController.CheckInternet()) DownloadRequiredPacks();
    }

    void Handler_InternetChange(bool internetActive)
    {
        if (internetActive && SystemController.ViewManager.CurrentSceneIsMeta) DownloadRequiredPacks();
    }
}
