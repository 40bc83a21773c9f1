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
/// The loading screen, which covers the start and every change of scene. To change the scene, await <see cref="StartLoading"/> and build the new one
/// behind it; the scene calls <see cref="EndLoad"/> when it is ready.
/// </summary>
/// <param name="canvas">Must be above everything else.</param>
public sealed class LoaderController(Node canvas) : BaseController
{
    /// <summary>Seconds until the new scene moves smoothly.</summary>
    const float TimeToLook = 1;

    /// <summary>Seconds after which the new scene has shown most of its pictures.</summary>
    const float TimeToSettle = 3;

    /// <summary>Seconds after which the level's content has been unloaded, and seconds without use after which a picture is not needed soon.</summary>
    const float TimeToForget = 15, LongTime = 60;

    static readonly Window[] WindowsOfTown = [Window.RewardsWindow, Window.StartMatch3Level, Window.ClanWindow];
    static readonly Window[] WindowsOfLevel = [Window.PreloseWindow, Window.LevelComplete];

    readonly Dictionary<string, Match3BackgroundImage> _backgrounds = [];
    LoaderViewController? _view;
    ISceneResources? _additionalResource;
    Scene _scene, _oldScene;
    int _visits;
    Task? _hiding;

    /// <summary>Raised with the new scene.</summary>
    public event Action<Scene>? Showing;

    /// <summary>Raised when the screen starts to disappear.</summary>
    public event Action? Hidden;

    /// <summary>Raised when the new scene becomes visible.</summary>
    public event Action? Opening;

    /// <summary>Raised when the screen has disappeared.</summary>
    public event Action? FullHidden;

    /// <summary>Whether it is shown or requested.</summary>
    public bool IsShowed { get; private set; }

    /// <summary>Above everything else.</summary>
    public Node Canvas => canvas;

    /// <summary>The destination; empty for places that are not on the map.</summary>
    public string PlaceOnMap { get; set; } = "";

    /// <summary>The picture behind the level; null without a level.</summary>
    public Sprite? Match3Picture => Match3Background?.Picture;

    /// <summary>Null unless a level is open or about to open.</summary>
    public Match3BackgroundLoader? Match3Background => canvas.GetBelow<Match3BackgroundLoader>();

    /// <summary>Completes when the new scene can be built; immediately if another request is running.</summary>
    /// <param name="changeViewFlag">Whether to hide the interface in the meantime.</param>
    /// <param name="awaitSeconds">Minimum duration in seconds.</param>
    /// <param name="needToLoadResources">Whether to load the scene's content; otherwise the caller does.</param>
    /// <param name="additionalResource">Additional content, which is kept until a later request has its own.</param>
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

    /// <summary>Removes the screen. Completes when it has disappeared.</summary>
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

    /// <param name="progress">From 0 to 1.</param>
    public void SetProgress(float progress) => _view?.SetProgress(progress);

    /// <summary>Shows the progress of a download on the open screen.</summary>
    public Task ShowPacksLoading() => _view?.Switch(Scene.World, Scene.NONE) ?? Task.CompletedTask;

    /// <summary>Returns to the picture of the start.</summary>
    public Task HidePacksLoading() => _view?.Switch(Scene.NONE, Scene.World) ?? Task.CompletedTask;

    /// <summary>Changes the destination of the open screen.</summary>
    public void ChangeInternalScene(Scene scene)
    {
        _scene = scene;
        if (scene == Scene.Match3) _view?.SetMatch3Back(_backgrounds.Values);
    }

    /// <summary>Requests a picture for the next level.</summary>
    /// <param name="source">The requesting feature. Its next request replaces this one.</param>
    public void AddAdditionalBackground(string source, Match3BackgroundImage image) => _backgrounds[source] = image;

    /// <summary>Removes the picture behind the level.</summary>
    public void Dispose() => Match3Background?.Node.Destroy();

    async Task Hide()
    {
        Engine.Current.Application.IsHurried = false;
        // Frees memory left from building the board now, while the pause is invisible, instead of during a move.
        if (_scene == Scene.Match3) Engine.Current.Application.FreeMemory();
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
        ReadWindows().Forget();
    }

    /// <summary>Reads the windows that players usually open first, while they look at the new scene. These then open without a pause.</summary>
    async Task ReadWindows()
    {
        await Wait.UnscaledSeconds(TimeToLook);
        foreach (var window in _scene == Scene.Match3 ? WindowsOfLevel : WindowsOfTown)
        {
            if (!IsShowed) ViewManager.ReadAhead(window);
            await Wait.NextFrame();
        }
    }

    /// <summary>
    /// Frees textures that only the old scene and this screen have used. In the town, where players open many windows, only textures that have not
    /// been visible for long are freed, at regular intervals.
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

    /// <summary>Restores textures before the curtain opens, because players usually open the same windows as before the level.</summary>
    static async Task FetchPictures()
    {
        while (Engine.Current.Renderer.Graphics?.FetchFreed() == true) await Wait.NextFrame();
    }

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

    /// <summary>Failures are only logged, because the player must not be stuck at the loading screen.</summary>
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
