using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.config;
using popups;
using views;

namespace hud;

/// <summary>
/// After a level, shows what it brought to the features on the HUD, icon by icon. Tutorials and automatic windows wait until everything has arrived.
/// A tap speeds it up.
/// </summary>
public sealed class HUDMagicTimeController : BaseController, IGlobalUpdatable, IPopupBlocker, IDisposable
{
    /// <summary>Seconds before the first icon, between two icons, and at most until the panels are loaded.</summary>
    const float SHOW_DELAY = 0.4f, ICONS_ANIM_DELAY = 0.3f, PanelPatience = 2;

    const float FAST_ANIM_SPEED = 2.5f, ShadeTime = 0.2f;

    /// <summary>Speed when the player wants to continue.</summary>
    const float LeavingSpeed = 6;

    /// <summary>Offset that keeps the icons of one panel together, after those of the previous panel.</summary>
    const int PlacesInPanel = 100;

    /// <summary>In the order in which their icons are animated.</summary>
    static readonly UiPanel[] Panels =
        [
            UiPanel.HudBottomPanel, UiPanel.HudTopPanel, UiPanel.FoodCurrencyPanel, UiPanel.NarrativeCurrencyPanel, UiPanel.EventsPanel,
            UiPanel.SalesIconsContainer,
        ];

    readonly List<IHaveHudMTAnimation> _activeAnimations = [];
    bool _canCheckPlay;
    float _animationSpeed = 1;
    Action? _afterwards;

    public HUDMagicTimeController()
    {
        SystemController.ViewManager.SceneShowing += OnSceneShowing;
        SystemController.ViewManager.SceneShown += OnSceneShown;
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
    }

    /// <summary>Raised when a world appears in which points will arrive.</summary>
    public event Action? HudMtReadyToPlay;

    /// <summary>Raised when everything has arrived, or if there was nothing to show.</summary>
    public event Action? HudMtComplete;

    public bool IsPlaying { get; private set; }

    /// <summary>Distance of the current gain from the middle of the row, in places: 0.5 is half a place to the right.</summary>
    public float PlaceInRow { get; private set; }

    bool IPopupBlocker.IsBusy => IsPlaying;

    /// <summary>Whether this animation is the only thing that blocks input.</summary>
    public static bool IsAloneInTheWay => Views.InputBlockers() is { Count: 1 } blockers && blockers.Contains(InputSource.HudMt);

    /// <summary>Whether points will arrive in this scene, so that icons must still show their state from before the level.</summary>
    public bool WillPlayOnThisScene => WillPlayOnScene(Views.CurrentScene, Views.PreviousScene);

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>Lets the first world show what a level has brought that was only counted at the start of the game.</summary>
    public void ExpectAtStart() => _canCheckPlay = true;

    /// <summary>Runs the action as soon as everything has arrived.</summary>
    public void DoAfterwards(Action action)
    {
        _afterwards = action;
        Hurry(LeavingSpeed);
    }

    public void Dispose()
    {
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        Views.SceneShowing -= OnSceneShowing;
        Views.SceneShown -= OnSceneShown;
    }

    /// <summary>
    /// Remembers which button the player taps during the animation, and presses it afterwards. The button of the next level handles this itself.
    /// </summary>
    public void GlobalUpdate()
    {
        if (!IsPlaying || !Engine.Current.Input.WentDown()) return;
        Hurry(FAST_ANIM_SPEED);
        if (!IsAloneInTheWay || Engine.Current.Pointer.Hovered is not { } touched || touched.GetAbove<CustomInputObject>() != null) return;
        if (touched.GetAbove<Button>() is { } button)
            DoAfterwards(() =>
            {
                if (button.Exists && button.IsInteractable()) button.Clicked.Invoke();
            });
    }

    bool WillPlayOnScene(Scene toScene, Scene fromScene) =>
        _canCheckPlay && ViewManager.IsSceneIsMeta(toScene) && fromScene is Scene.Match3 or Scene.BattleRoyal or Scene.NONE;

    void OnSceneShowing(Scene scene)
    {
        if (WillPlayOnScene(scene, Views.CurrentScene)) HudMtReadyToPlay.Tell();
    }

    void OnSceneShown(Scene scene)
    {
        if (scene == Scene.BattleRoyal) return;
        if (scene == Scene.Match3) _canCheckPlay = true;
        else if (WillPlayOnThisScene) AsyncTaskExtensions.Try(Play, static failure => Log.Failure(failure, "What a level has brought"), Finish);
        else SetDone();
    }

    void SetDone()
    {
        _canCheckPlay = IsPlaying = false;
        HudMtComplete.Tell();
    }

    void Hurry(float speed)
    {
        _animationSpeed = Math.Max(_animationSpeed, speed);
        foreach (var animation in _activeAnimations) animation.TimescaleHudMT(_animationSpeed);
    }

    void Finish()
    {
        Views.SetInputEnabled(InputSource.HudMt, true);
        var asked = _afterwards;
        _afterwards = null;
        asked?.Invoke();
        SetDone();
    }

    async Task Play()
    {
        IHudMTController[] features = [.. Features.All<IHudMTController>().Where(static feature => feature.MeetsHudMTConditions())];
        if (features.Length == 0) return;
        (IsPlaying, _canCheckPlay, _animationSpeed) = (true, false, 1);
        _activeAnimations.Clear();
        Views.SetInputEnabled(InputSource.HudMt, false);
        await Play(features);
    }

    async Task Play(IHudMTController[] features)
    {
        double patienceEnds = Engine.Current.Clock.Time + PanelPatience;
        await Wait.While(() => !GetPanels().Any() && Engine.Current.Clock.Time < patienceEnds);
        await Wait.Seconds(SHOW_DELAY);
        IHaveHudMTElements[] panels = [.. GetPanels()];
        var arrivals = features.Select(feature => (Feature: feature, Found: Find(panels, feature))).Where(static arrival => arrival.Found != null)
            .OrderBy(static arrival => arrival.Found!.Value.Place).ToArray();
        DimVillage(arrivals.Length * ICONS_ANIM_DELAY + HudGainFlight.Duration);
        float middle = (arrivals.Count(static arrival => arrival.Feature.GetHudGain() != null) - 1) / 2f;
        int place = 0;
        await Task.WhenAll(arrivals.Select((arrival, i) =>
            Play(arrival.Feature, arrival.Found!.Value.Element, i * ICONS_ANIM_DELAY, (arrival.Feature.GetHudGain() != null ? place++ : place) - middle)));
        // The player needs taps for the rewards that follow. What they have tapped during the animation comes after them.
        Views.SetInputEnabled(InputSource.HudMt, true);
        await Task.WhenAll(_activeAnimations.Select(static animation => animation.AfterAnimLogic()));
    }

    async Task Play(IHudMTController feature, IHaveHudMTAnimation element, float delay, float placeInRow)
    {
        for (; delay > 0; delay -= Engine.Current.Clock.Delta * _animationSpeed) await Wait.NextFrame();
        if (element is not Component { Exists: true } view) return;
        PlaceInRow = placeInRow;
        var animation = element.AnimateHudMT();
        element.TimescaleHudMT(_animationSpeed);
        _activeAnimations.Add(element);
        feature.ResetHudMTConditions();
        // An event may end during the flight, which removes its icon.
        await Task.WhenAny(animation, Wait.While(() => view.Exists && !animation.IsCompleted));
        if (view is EventIconPresenter { Exists: true } icon) icon.UpdateNotificatorState();
    }

    /// <summary>Darkens the world behind the row, but not the icons.</summary>
    static void DimVillage(float seconds)
    {
        if (SystemController.ResourceManager.InstantiatePrefabByName<Image>("HudArrivalShade", ResourceGroup.gui, Views.Canvas) is not { } shade) return;
        shade.Node.MoveToBack();
        new Sequence().WithTarget(shade)
            .Insert(0, shade.TweenAlpha(shade.Alpha, ShadeTime).From(0))
            .Insert(seconds, shade.TweenAlpha(0, ShadeTime))
            .OnComplete(shade.Node.Destroy);
    }

    static (IHaveHudMTAnimation Element, int Place)? Find(IHaveHudMTElements[] panels, object feature)
    {
        foreach (var (i, panel) in panels.Index())
            if (panel.FindHudMTElement(feature) is var (element, place)) return (element, i * PlacesInPanel + place);
        return null;
    }

    static IEnumerable<IHaveHudMTElements> GetPanels() => Panels.Select(static panel => Views.Get<IHaveHudMTElements>(panel)).OfType<IHaveHudMTElements>();
}
