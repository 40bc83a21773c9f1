using analytics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using model.config;
using views.resources;

namespace views.loader;

/// <summary>
/// The loading screen, which covers start-up and every change of scene. Whoever changes the scene awaits
/// <see cref="StartLoading"/> and builds the scene behind it; the scene calls <see cref="EndLoad"/> when it is ready.
/// </summary>
/// <param name="canvas">Lies above everything else.</param>
public sealed class LoaderController(Node canvas) : BaseController
{
    /// <summary>Seconds after which the new scene has shown most of what it needs.</summary>
    const float TimeToSettle = 3;

    /// <summary>Seconds after which the level's content has left memory, and others without which a picture is not wanted soon.</summary>
    const float TimeToForget = 15, LongTime = 60;

    readonly Dictionary<string, Match3BackgroundImage> _backgrounds = [];
    LoaderViewController? _view;
    ISceneResources? _additionalResource;
    Scene _scene, _oldScene;
    int _visits;
    Task? _hiding;

    /// <summary>Raised with the scene that is coming.</summary>
    public event Action<Scene>? Showing;

    /// <summary>Raised as the screen begins to hide.</summary>
    public event Action? Hidden;

    /// <summary>Raised as the new scene comes into sight.</summary>
    public event Action? Opening;

    /// <summary>Raised when nothing of the screen is left.</summary>
    public event Action? FullHidden;

    /// <summary>From the start of a request until the screen is gone.</summary>
    public bool IsShowed { get; private set; }

    /// <summary>Lies above everything else.</summary>
    public Node Canvas => canvas;

    /// <summary>The territory that the way leads to; empty for places that are on no map.</summary>
    public string PlaceOnMap { get; set; } = "";

    /// <summary>The picture behind the level; null without one.</summary>
    public Sprite? Match3Picture => Match3Background?.Picture;

    /// <summary>Null unless a level is open, or about to be.</summary>
    public Match3BackgroundLoader? Match3Background => canvas.GetBelow<Match3BackgroundLoader>();

    /// <summary>Ends when the new scene can be built; at once while another request is under way.</summary>
    /// <param name="changeViewFlag">Takes the interface out of sight meanwhile.</param>
    /// <param name="awaitSeconds">The shortest time it takes.</param>
    /// <param name="needToLoadResources">Loads the scene's content; else the caller does.</param>
    /// <param name="additionalResource">More content, kept until a later request brings its own.</param>
    public async Task StartLoading(
        Scene scene, bool changeViewFlag = true, float awaitSeconds = 1.5f, bool needToLoadResources = true, ISceneResources? additionalResource = null)
    {
        if (IsShowed) return;
        IsShowed = true;
        bool loadsContent = needToLoadResources && (!VersionUtility.IsMetaOffVersion() || scene == Scene.Match3);
        var content = loadsContent ? SystemController.ResourceManager.GetSceneResourceManager(scene)?.Load(scene) : null;
        var additionalContent = additionalResource?.Load(scene);
        var time = Wait.Seconds(awaitSeconds);
        Showing.Tell(scene);
        Report("StartLoading", scene);
        await Finish(ShowView(_scene, scene));

        var oldScene = _scene;
        if (scene != Scene.NONE) _scene = scene;
        await Finish(content);
        await Finish(additionalContent);
        await time;
        await Finish(_view?.Cover());
        _oldScene = oldScene;
        if (oldScene == Scene.Match3 && _scene != Scene.Match3) FetchPictures().Forget();
        ReleaseOld(oldScene, scene, additionalResource);
        if (changeViewFlag) SystemController.ViewManager.SetActiveFlag(ViewManager.LOCK_FLAGS.LOADER, false);
        Report("StartLoadingComplete", scene);
    }

    /// <summary>Lets the screen go. Ends when nothing of it is left.</summary>
    /// <param name="scene">The scene that is ready.</param>
    public async Task EndLoad(Scene scene)
    {
        SystemController.ViewManager.DispatchPreShown();
        if (!IsShowed) return;
        Report("EndLoading", scene);
        await SystemController.ResourceManager.GetAllCurrentLoadingGroups().LoadingTask;
        foreach (var feature in Features.All<IPreparesScene>().ToArray()) await Finish(feature.Prepare(scene));
        if (!IsShowed) return;
        if (_hiding is not { IsCompleted: false }) _hiding = Hide();
        await _hiding;
    }

    async Task Hide()
    {
        // What building the board has left over in memory goes now, while nobody sees the pause, and not in the middle of a move.
        if (_scene == Scene.Match3) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Hidden.Tell();
        SystemController.ViewManager.SetActiveFlag(ViewManager.LOCK_FLAGS.LOADER, true);
        if (_view != null)
        {
            await Finish(_view.LoadEnd(() => Opening.Tell()));
            _view.Node.Destroy();
            _view = null;
        }
        IsShowed = false;
        FullHidden.Tell();
        FreeOldPictures().Forget();
    }

    /// <summary>
    /// Of what the old scene and this screen have shown, only what is seen in the new scene, too, stays in the memory of the graphics device. Whoever
    /// comes back to town opens many windows: there only what was not seen for long goes, and that again and again as long as he stays.
    /// </summary>
    async Task FreeOldPictures()
    {
        int visit = ++_visits;
        bool isBack = _scene != Scene.Match3 && _oldScene != Scene.NONE;
        await Wait.UnscaledSeconds(isBack ? TimeToForget : TimeToSettle);
        if (!IsShowed) Engine.Current.Renderer.Graphics?.FreeUnseen(isBack ? LongTime : TimeToSettle, comeBack: _scene == Scene.Match3);
        while (_scene != Scene.Match3)
        {
            await Wait.UnscaledSeconds(LongTime);
            if (IsShowed || visit != _visits) return;
            Engine.Current.Renderer.Graphics?.FreeUnseen(LongTime, comeBack: false);
        }
    }

    /// <summary>
    /// Whoever comes back from a level opens the same windows as before it: their pictures are there again before the curtain opens.
    /// </summary>
    static async Task FetchPictures()
    {
        while (Engine.Current.Renderer.Graphics?.FetchFreed() == true) await Wait.NextFrame();
    }

    /// <param name="progress">From 0 to 1.</param>
    public void SetProgress(float progress) => _view?.SetProgress(progress);

    /// <summary>Shows on the open screen how content is downloaded.</summary>
    public Task ShowPacksLoading() => _view?.Switch(Scene.World, Scene.NONE) ?? Task.CompletedTask;

    /// <summary>Back to the picture of the start.</summary>
    public Task HidePacksLoading() => _view?.Switch(Scene.NONE, Scene.World) ?? Task.CompletedTask;

    /// <summary>Leads the open screen to another scene than was asked for.</summary>
    public void ChangeInternalScene(Scene scene)
    {
        _scene = scene;
        if (scene == Scene.Match3) _view?.SetMatch3Back(_backgrounds.Values);
    }

    /// <summary>Asks for a picture behind the next level.</summary>
    /// <param name="source">The feature that asks; its next request replaces this one.</param>
    public void AddAdditionalBackground(string source, Match3BackgroundImage image) => _backgrounds[source] = image;

    /// <summary>Removes the picture behind the level.</summary>
    public void Dispose() => Match3Background?.Node.Destroy();

    async Task ShowView(Scene from, Scene to)
    {
        var prefab = await SystemController.ResourceManager.LoadPrefab("Loader");
        _view = prefab?.Clone(canvas).Get<LoaderViewController>();
        if (_view == null) return;
        Match3BackgroundImage[] backgrounds = [.. _backgrounds.Values];
        _backgrounds.Clear();
        await _view.Switch(from, to);
        await _view.Cover();
        if (to == Scene.Match3) _view.SetMatch3Back(backgrounds);
        await _view.PlayStartAnimation();
    }

    void ReleaseOld(Scene oldScene, Scene newScene, ISceneResources? additionalResource)
    {
        if (additionalResource != null && additionalResource != _additionalResource)
        {
            _additionalResource?.Release(newScene);
            _additionalResource = additionalResource;
        }
        if (VersionUtility.IsMetaOffVersion() || newScene == oldScene) return;
        SystemController.ResourceManager.GetSceneResourceManager(oldScene)?.Release(newScene);
        if (additionalResource == null) _additionalResource?.Release(newScene);
    }

    /// <summary>What fails costs only itself: the player must not be left before a loading screen.</summary>
    static async Task Finish(Task? step)
    {
        try
        {
            if (step != null) await step;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Loading");
        }
    }

    static void Report(string step, Scene scene) => StatisticController.SendLoadingEventByMode($"{step}_{scene}");
}
