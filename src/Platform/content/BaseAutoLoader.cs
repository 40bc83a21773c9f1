using core;
using model.config;
using model.user;
using views;

namespace content;

/// <summary>Asks for packs before the player needs them: whenever he comes back to the world, and when the connection does.</summary>
public abstract class BaseAutoLoader : BaseController
{
    protected static UserData User => SystemController.User;
    protected static int Level => User.MaxCompletedMatch3Level;

    protected void BaseInit(bool isMetaOff)
    {
        if (isMetaOff) return;
        // A game that begins anew comes here again.
        SystemController.ViewManager.SceneShowing -= Handler_WorldLoading;
        SystemController.ViewManager.SceneShowing += Handler_WorldLoading;
        SystemController.ExpansionController.LoadedCallback -= ExpansionLoaded;
        SystemController.ExpansionController.LoadedCallback += ExpansionLoaded;
        SystemController.ServerController.InternetStateChanged -= Handler_InternetChange;
        SystemController.ServerController.InternetStateChanged += Handler_InternetChange;
    }

    /// <summary>Asks for what the player's progress calls for now.</summary>
    protected abstract void DownloadRequiredPacks();

    /// <summary>A pack is there, whoever has asked for it.</summary>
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
