using engine.scene;
using popups;
using views;

namespace tests.views;

/// <summary>A scene that loads immediately, or fails. As a level, it can be lost.</summary>
sealed class TestScene : BaseViewerController, ILevelScene
{
    [Bound] bool _fails, _isLost;

    public bool IsLost => _isLost;

    public static Node Create(string name, bool fails = false, bool isLost = false) =>
        new Node(name).With(new TestScene { _fails = fails, _isLost = isLost });

    public override Task Show() =>
        _fails ? throw new InvalidOperationException("The scene fails") : SystemController.LoaderController.EndLoad(SystemController.ViewManager.CurrentScene);

    public override Task Hide()
    {
        Node.Destroy();
        return Task.CompletedTask;
    }
}
