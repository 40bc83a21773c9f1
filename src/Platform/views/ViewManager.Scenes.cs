using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using model.config;
using views.resources;

namespace views;

/// <summary>Manages the current scene.</summary>
partial class ViewManager
{
    BaseViewerController? _scene;
    int _metaScenesShown;
    bool _isSwitching;

    /// <summary>Raised when the old scene is hidden and the new one does not exist yet.</summary>
    public event Action<Scene>? SceneShowing;

    /// <summary>Raised when the new scene is ready behind the loading screen.</summary>
    public event Action<Scene>? ScenePreShown;

    public event Action<Scene>? SceneShown;

    /// <summary>Raised with the old scene when it starts to hide.</summary>
    public event Action<Scene>? SceneHidden;

    public Scene CurrentScene { get; private set; }

    /// <summary>The requested scene, even if it is not open yet.</summary>
    public Scene OpeningScene { get; private set; }

    public Scene PreviousScene { get; private set; }
    public Scene LastMetaScene { get; private set; } = Scene.World;
    public bool LoadingSceneInProgress { get; private set; }

    /// <summary>Whether the player is on the way to another scene.</summary>
    public bool IsSwitchingScene => _isSwitching || LoadingSceneInProgress;

    /// <summary>Whether the player has not returned to the town in this run.</summary>
    public bool WorldSceneShownOneTime => _metaScenesShown < 2;

    /// <summary>The player's home scene.</summary>
    public static Scene BaseMetaScene =>
        Features.All<IHomeScene>().Select(static feature => feature.Home).FirstOrDefault(static home => home != null) ?? Scene.World;

    public bool CurrentSceneIsMeta => IsSceneIsMeta(CurrentScene);

    public static bool IsSceneIsMeta(Scene scene) => scene is Scene.World or Scene.WorldEventFood or Scene.Narrative or Scene.LevelCap;

    public static bool IsSceneIsEvent(Scene scene) =>
        scene is Scene.WorldEventFood or Scene.Narrative or Scene.DressUpMiniGame or Scene.BattleRoyal;

    public static bool IsSceneWithoutIcons(Scene scene) => scene is Scene.DressUpMiniGame or Scene.BattleRoyal;

    public T? GetSceneController<T>() where T : class => _scene as T;

    /// <summary>Returns the scene to which the player returns from a level.</summary>
    public Scene GetPrevScene() =>
        Features.All<ILevelReturnPoint>().Select(static point => point.ReturnScene).FirstOrDefault(static scene => scene != null)
            ?? LastMetaScene;

    public UiPanel GetPlayButtonPanel() => LastMetaScene.GetPlayButtonPanel();

    /// <summary>Shows a scene immediately, without a loading screen.</summary>
    /// <param name="needToRestartScene">Whether to rebuild the scene if it is already open.</param>
    public async Task Show(Scene scene, bool needToRestartScene = false)
    {
        if (!needToRestartScene && scene == CurrentScene) return;
        LeaveScene();
        OpeningScene = scene;
        if (IsSceneIsMeta(scene)) _metaScenesShown++;
        SceneShowing.Tell(scene);
        LoadingSceneInProgress = true;
        try
        {
            HidePanels(instant: true);
            PreviousScene = CurrentScene;
            if (IsSceneIsMeta(scene)) LastMetaScene = scene;
            await OpenScene(scene);
        }
        finally
        {
            LoadingSceneInProgress = false;
        }
        SceneShown.Tell(scene);
    }

    /// <summary>Opens a scene behind the loading screen. Ignored if it is already open, or if the player is on the way to another one.</summary>
    /// <param name="resources">Additional content for the scene.</param>
    public async Task SwitchSceneAsync(Scene scene, ISceneResources? resources = null)
    {
        if (_isSwitching || scene == CurrentScene) return;
        _isSwitching = true;
        try
        {
            await SystemController.LoaderController.StartLoading(scene, additionalResource: resources);
            await ShowOrReturn(scene);
        }
        finally
        {
            _isSwitching = false;
        }
    }

    /// <inheritdoc cref="SwitchSceneAsync"/>
    public void SwitchScene(Scene scene, ISceneResources? resources = null) => SwitchSceneAsync(scene, resources).Forget();

    /// <summary>Leaves a window for another scene. The window stays until the loading screen covers it; waiting windows are discarded.</summary>
    public async Task LeaveFor(Scene scene, Window window)
    {
        ClearWindowsQueue();
        SceneShowing += HideWindow;
        await SwitchSceneAsync(scene);
        // The player was already on the way elsewhere.
        HideWindow(scene);

        void HideWindow(Scene shown)
        {
            SceneShowing -= HideWindow;
            if (IsShowing(window)) Hide(window);
        }
    }

    /// <summary>Rebuilds the current scene behind the loading screen.</summary>
    public async Task ReloadScene(ISceneResources? resources = null)
    {
        await SystemController.LoaderController.StartLoading(CurrentScene, additionalResource: resources);
        await Show(CurrentScene, needToRestartScene: true);
    }

    /// <summary>One half of a silent reload: hides the scene with its panels, or rebuilds and shows them.</summary>
    public void ReloadScene(Scene scene, bool isHide)
    {
        if (isHide)
        {
            if (_scene is { Exists: true }) _scene.Hide().Forget();
            HidePanels(instant: false);
            return;
        }
        OpenScene(scene).Forget();
        foreach (var panel in viewConfig.GetNeededPanels(scene)) Show(panel);
    }

    /// <summary>Continues as if the player had come from this scene. Only before the first scene is shown.</summary>
    public void StartFrom(Scene scene) => LastMetaScene = scene;

    /// <summary>Closes the scene, all windows and panels, and clears the queue and all input blockers before a restart.</summary>
    public async Task HideAll()
    {
        if (_scene is { Exists: true } scene) await scene.Hide();
        (_scene, CurrentScene) = (null, Scene.NONE);
        // A new player starts with a level, and must not return from it to the place where the last one was.
        LastMetaScene = Scene.World;
        CloseAllWindows();
        HidePanels(instant: true);
        (ShowPanels, _skipsPanelUpdate) = (true, false);
        SetActiveFlag(LOCK_FLAGS.SCENARIO, true);
        foreach (var source in _inputBlockers.ToArray()) SetInputEnabled(source, true);
    }

    /// <summary>Reports that the new scene is ready.</summary>
    public void DispatchPreShown() => ScenePreShown.Tell(OpeningScene);

    void LeaveScene()
    {
        if (_scene is not { Exists: true }) return;
        _scene.Hide().Forget();
        Engine.Current.Tweens.KillAll(spare: BelongsToInterface);
        SceneHidden.Tell(CurrentScene);
    }

    /// <summary>The loading screen and windows may be moving at this time.</summary>
    static bool BelongsToInterface(Tween tween) =>
        (tween.Target as Node ?? (tween.Target as Component)?.Node)?.GetAbove<Canvas>() != null;

    async Task OpenScene(Scene scene)
    {
        (_scene, CurrentScene) = (null, Scene.NONE);
        if (scene == Scene.NONE) return;
        var prefab = Find<BaseViewerController>(scene.ToString(), SystemController.ResourceManager.GetResourceGroup(scene))
            ?? throw new InvalidDataException($"The scene '{scene}' has no view");
        var view = prefab.Node.Clone(boot.Root).Require<BaseViewerController>();
        (_scene, CurrentScene) = (view, scene);
        try
        {
            await view.Show();
        }
        catch
        {
            view.Node.Destroy();
            (_scene, CurrentScene) = (null, Scene.NONE);
            throw;
        }
    }

    /// <summary>If a scene cannot be opened, the player returns to the previous one instead of an endless loading screen.</summary>
    async Task ShowOrReturn(Scene scene)
    {
        foreach (var target in new[] { scene, GetPrevScene(), BaseMetaScene }.Distinct())
        {
            try
            {
                await Show(target);
                return;
            }
            catch (Exception failure)
            {
                Log.Failure(failure, $"Showing the scene {target}");
            }
        }
        await SystemController.LoaderController.EndLoad(scene);
    }
}
