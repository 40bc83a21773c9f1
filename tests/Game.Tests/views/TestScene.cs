/*
 * Provides scenes for the tests: Show throws directly if asked to fail and otherwise returns the
 * closing of the loading screen, and Hide destroys the node so that no old scene remains.
 */
using engine.scene;
using views;

namespace tests.views;

/// <summary>A scene that loads immediately, or fails.</summary>
sealed class TestScene : BaseViewerController
{
    [Bound] bool _fails;

    public static Node Create(string name, bool fails = false) => new Node(name).With(new TestScene { _fails = fails });

    public override Task Show() =>
        _fails ? throw new InvalidOperationException("The scene fails") : SystemController.LoaderController.EndLoad(SystemController.ViewManager.CurrentScene);

    public override Task Hide()
    {
        Node.Destroy();
        return Task.CompletedTask;
    }
}
