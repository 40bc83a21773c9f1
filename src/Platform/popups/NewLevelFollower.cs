using core;
using model.config;

namespace popups;

/// <summary>Reports when the player returns to the town after winning a new level.</summary>
public sealed class NewLevelFollower : BaseController, IDisposable
{
    readonly Action<int> _returned;
    readonly Scene[] _worlds;

    /// <summary>The player's level at the last departure, and at the last return.</summary>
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
