using core;
using engine.scene;
using engine.tasks;

namespace views;

/// <summary>Replaces content that could not be loaded without a connection, and loads it when the servers can be reached.</summary>
public sealed class OfflineNote : Component
{
    Func<Task>? _load;

    public bool IsShown => Node.ActiveSelf;

    /// <param name="load">Loads the content. It shows or hides the note again.</param>
    public void Show(Func<Task> load)
    {
        Node.ActiveSelf = true;
        if (_load == null) BaseController.SystemController.ServerController.InternetReturn += LoadAgain;
        _load = load;
    }

    public void Hide() => Node.ActiveSelf = false;

    protected override void OnDestroy() => BaseController.SystemController.ServerController.InternetReturn -= LoadAgain;

    void LoadAgain()
    {
        var load = _load;
        _load = null;
        if (Exists && IsShown) load?.Invoke().Forget();
    }
}
