/*
 * Builds the game's shared controllers in its constructor, which CoreApplication calls on the
 * first frame, and hands itself to BaseController, through which other controllers reach them.
 * Views, camera and loader take their places from the boot scene. Last, the command line may name
 * a test level for StartLevelController.
 */
using content;
using engine;
using game.flow;
using model.config;
using views;
using views.loader;
using views.resources;

namespace core;

/// <summary>Makes all controllers and leads the game from the executable to its first scene.</summary>
public sealed class SystemController : ISystemController
{
    public SystemController(BootScene boot, IContentCatalogue content)
    {
        // Comes first because a controller may read this in its own constructor, as
        // DailyBonusController does; what is assigned further down is still null at that moment.
        BaseController.SystemController = this;
        LocaleController = new LocaleController();
        ResourceManager = new ResourceManager(content, new SoftUpdateController(), CoroutineHelper.Instance);
        ViewManager = new ViewManager(boot, new ViewConfig());
        CameraManager = new CameraManager(boot.WorldCamera);
        LoaderController = new LoaderController(boot.LoaderCanvas.Node);
        ReadTestLevel();
    }

    public SystemModel SystemModel { get; private set; } = new();
    public LocaleController LocaleController { get; }
    public IResourceManager ResourceManager { get; }
    public ViewManager ViewManager { get; }
    public CameraManager CameraManager { get; }
    public LoaderController LoaderController { get; }
    public IExpansionController ExpansionController { get; set; } = new ExpansionController();
    public GameController GameController { get; private set; } = null!;
    public bool Silent { get; set; } = true;

    public void Dispose() { }

    static void ReadTestLevel()
    {
        var arguments = Engine.Current.Application.Arguments;
        // Stops one short of the end, so a closing "-testlevel" without a value is ignored. If it
        // is given twice, the later value wins.
        for (int i = 0; i + 1 < arguments.Count; i++)
            if (arguments[i].Equals("-testlevel", StringComparison.OrdinalIgnoreCase)) StartLevelController.testLevelURL = arguments[i + 1];
    }
}
