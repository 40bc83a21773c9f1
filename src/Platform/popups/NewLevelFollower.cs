using core;
using model.config;

namespace popups;

/// <summary>Tells when the player comes back to the world having won a new level.</summary>
public sealed class NewLevelFollower : BaseController, IDisposable
{
    readonly Action<int> _returned;
    readonly Scene[] _worlds;

    /// <summary>The player's level when he was last elsewhere, and when he last came back.</summary>
    int _levelCount = Level, _lastCheckedLevel = Level;

    public NewLevelFollower(Action<int> returned, params Scene[] worlds)
    {
        (_returned, _worlds) = (returned, worlds);
        SystemController.ViewManager.SceneShown += FollowScene;
    }

    static int Level => SystemController.User.MaxCompletedMatch3Level;

    public void Dispose() => SystemController.ViewManager.SceneShown -= FollowScene;

    void FollowScene(Scene scene)
    {
        if (!_worlds.Contains(scene))
        {
            _levelCount = Level;
            return;
        }
        if (_lastCheckedLevel >= Level) return;
        _lastCheckedLevel = Level;
        if (_levelCount < Level) _returned(Level);
    }
}
