using System.Text;
using core;
using engine;
using model.config;
using model.user;
using popups;
using server;

namespace start;

/// <summary>Leads players to a new version of the game, and shows them afterwards what has changed.</summary>
public sealed class HardUpdateController : BaseController
{
    HardUpdateModel? _newest;

    static HardUpdateCondition Condition => SystemModel.HardUpdateCondition;
    static UserData User => SystemController.User;

    static string Address => VersionOrigin.IsDevVersion() ? "/projects/quillmere-test/hard_update.json" : "/projects/quillmere/expansions/hard_update.json";

    /// <summary>Asks the server for the newest version. Nothing waits for this.</summary>
    public async Task Check()
    {
        SystemController.ViewManager.SceneShown += Handler_SceneShown;
        if (!ContentServer.IsThere) return;
        try
        {
            if (await ContentServer.Fetch(Address) is not { } answer) return;
            _newest = RecordJson.Read<HardUpdateModel>(Encoding.UTF8.GetString(answer));
            TryToShowWindow();
        }
        catch (Exception failure)
        {
            Log.Warning($"The newest version of the game is not known: {failure.Message}");
        }
    }

    void Handler_SceneShown(Scene scene)
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta) return;
        TellWhatIsNew();
        TryToShowWindow();
    }

    /// <summary>Shows what is new. The player's version is only updated when they take the present, so the window returns until then.</summary>
    static void TellWhatIsNew()
    {
        if (User.ContentVersion >= Condition.ContentVersion) return;
        if (Condition is { ShowWhatsNew: true, WhatsNewReward.rewards.Count: > 0 }) Queue(Priority.HardUpdateWhatsNew, Window.HardUpdateWhatsNew);
        else User.ContentVersion = Condition.ContentVersion;
    }

    /// <summary>Shows the window once per run, when the player is in the world and the server has answered.</summary>
    void TryToShowWindow()
    {
        if (_newest == null || !SystemController.ViewManager.CurrentSceneIsMeta) return;
        if (User.MaxCompletedMatch3Level >= Condition.LevelTrigger && VersionOrigin.GetIntAppVersion() < _newest.StoreVersion)
            Queue(Priority.HardUpdate, Window.HardUpdate);
        _newest = null;
    }

    static void Queue(Priority priority, Window window) =>
        ActionSystemController.AddAction(priority, _ => SystemController.ViewManager.Show(window), blockByLimit: false, canInvokeWithoutDelay: true);
}
