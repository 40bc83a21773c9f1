using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using model.config;
using model.tutorial;
using scenario;
using System.Numerics;
using views;

namespace tutorial;

/// <summary>Shows the steps of a script. The screen stays dark between steps, and all changes to other views are undone.</summary>
partial class TutorialViewController
{
    const float DarkeningTime = 0.3f, CornerRadius = 20, HardEdge = 3;

    /// <summary>Drawing order of explained elements: above the darkness, but below the speaking characters.</summary>
    const int LiftedOrder = 1;

    /// <summary>Number of taps without effect after which the player is considered stuck.</summary>
    const int Patience = 5;

    /// <summary>Height of the text that asks for a tap. In the world it is higher, because of the buttons at the bottom.</summary>
    const float BelowWindows = 70, AboveButtons = 270;

    /// <summary>Softness of the edges of holes, by their size.</summary>
    static readonly float[] Softness = [14, 24, 36];

    [Bound] Image _darkness;
    [Bound] BubblePresenter _speech;
    [Bound] ArrowPresenter _arrow;

    /// <summary>Parent of objects that are shown above the darkness.</summary>
    [Bound] Node _instantiatedParent;

    readonly List<Action> _changes = [];
    readonly List<Node> _activeTargets = [];

    /// <summary>The elements that the player can touch.</summary>
    readonly List<Node> _touchable = [];
    readonly List<(SoftHole Hole, Node Target, GuiHighlight Highlight)> _guiHoles = [];

    /// <summary>Holes over places in the scene.</summary>
    readonly List<Node> _sceneHoles = [];
    readonly List<ArrowPresenter> _arrows = [];
    readonly List<PointerConfig> _handConfig = [], _arrowConfig = [];
    Tween? _darkening;
    float _darkest;
    int? _tapsInVain;
    float _lostFor;

    /// <summary>Raised when the explained element has disappeared, or the player is stuck.</summary>
    public event Action? ImmediateStopTutorial;

    /// <summary>Called whenever the player releases the screen, whatever they touched.</summary>
    public Action? SoftStepCallback { get; set; }

    public bool IsDark => _darkness.Color.A > _darkest - 0.05f;

    /// <summary>Seconds before the pointers appear, as set by the scripts.</summary>
    public float PointerDelay => _handConfig.Concat(_arrowConfig).Select(static config => config.delay).DefaultIfEmpty().Max();

    /// <summary>Returns the centre of an element, or null once it no longer exists.</summary>
    public static Func<Vector3?> Follow(Node element) => () => element.Exists ? new Vector3(element.ToWorld(element.Rect.Center), 0) : null;

    public void SetDark(bool isDark, float duration = DarkeningTime)
    {
        _darkening?.Kill();
        float alpha = isDark ? _darkest : 0;
        if (duration > 0) _darkening = _darkness.TweenAlpha(alpha, duration);
        else _darkness.Color = _darkness.Color.WithAlpha(alpha);
    }

    public void ShowGuiHighlight(Node target, GuiHighlight highlight)
    {
        Point(highlight, Follow(target));
        if (highlight.disableBlackScreen) return;
        if (highlight.interactable)
        {
            Unblock(target);
            _touchable.Add(target);
        }
        if (highlight.checkTargetAlive) _activeTargets.Add(target);
        if (highlight.disableVisualHighlight) return;
        if (highlight.shape == HighlightShape.none) Lift(target);
        else
        {
            var hole = OpenHole(highlight);
            _guiHoles.Add((hole, target, highlight));
            Place(hole, target, highlight);
        }
        SetDark(true);
    }

    /// <summary>Lets the player touch the element while everything else is blocked.</summary>
    public void Unblock(Node target) => _changes.Add(target.Add<CustomInputObject>().Destroy);

    /// <param name="place">In world coordinates.</param>
    /// <param name="scale">Its size, compared to the usual one.</param>
    public void ShowGeometryHighlight(GeometryHighlight highlight, Vector2 place, float scale)
    {
        Point(highlight, () => new Vector3(place, 0));
        if (highlight.disableBlackScreen || highlight.disableVisualHighlight) return;
        var hole = OpenHole(highlight).Node;
        _sceneHoles.Add(hole);
        hole.Size = new Vector2(highlight.width, highlight.height) * scale;
        hole.Position = place + new Vector2(highlight.offset.X, highlight.offset.Y) * Node.WorldScale;
        SetDark(true);
    }

    /// <summary>
    /// Points at everything that the step highlights. One hand taps; two are combined to one that drags from the later place to the earlier one.
    /// </summary>
    public void ShowPointers()
    {
        if (_handConfig is [var single]) _hand.ShowHand(single);
        else if (_handConfig is [var from, var to, ..]) _hand.ShowHand(from, to);
        foreach (var group in _arrowConfig.GroupBy(static config => config.group)) ShowArrow([.. group]);
        _handConfig.Clear();
        _arrowConfig.Clear();
    }

    /// <summary>Shows a single arrow for all these places.</summary>
    public void ShowArrow(params PointerConfig[] places)
    {
        var arrow = _arrow.Node.Clone(_arrow.Node.Parent).Require<ArrowPresenter>();
        _arrows.Add(arrow);
        arrow.ShowArrow(places);
    }

    public bool IsSpeaking => _speech.BubbleShown;

    /// <inheritdoc cref="BubblePresenter.GoesOnByTap"/>
    public bool GoesOnByTap { set => _speech.GoesOnByTap = value; }

    /// <param name="place">The subject, in world coordinates.</param>
    public void ShowBubble(StepHighlight highlight, Vector2 place)
    {
        Place(_speech.Node, place, highlight.bubbleOffset);
        _speech.ShowBubble(_speech.Node.AnchoredPosition, highlight.bubbleLocaleId, highlight.personage.Split('_')[0],
            highlight.personage, highlight.bubbleCenterText, useAnchors: true, toLeft: false).Forget();
    }

    /// <summary>Shows a dialogue above the darkness, until the step ends at the latest.</summary>
    public void Accompany(CharactersDialogController talk)
    {
        Lift(talk.Node);
        _changes.Add(() =>
        {
            if (talk.UiActive()) SystemController.ViewManager.Hide(Window.CharactersDialog);
        });
    }

    public void ShowTapToContinue()
    {
        bool isOverButtons = SystemController.ViewManager is { CurrentSceneIsMeta: true, IsShowingAnyWindow: false };
        _tapToContinue.AnchoredPosition = new Vector2(0, isOverButtons ? AboveButtons : BelowWindows);
        // The bubble of a speaking character has its own arrow for this.
        _tapToContinue.ActiveSelf = !_speech.BubbleShown;
    }

    public void ShowObjectInTutorial(string name, ResourceGroup group) =>
        SystemController.ResourceManager.InstantiateGameObject(name, group, _instantiatedParent);

    /// <summary>Starts to count taps without effect, to notice when the player is stuck.</summary>
    public void CountTapsInVain() => _tapsInVain = 0;

    /// <summary>Removes everything that a step has shown, except the darkness.</summary>
    public void Clear()
    {
        GiveBack();
        foreach (var hole in _guiHoles) hole.Hole.Node.Destroy();
        foreach (var hole in _sceneHoles) hole.Destroy();
        foreach (var arrow in _arrows) arrow.HideArrow().Forget();
        foreach (var shown in _instantiatedParent.Children.ToArray()) shown.Destroy();
        _guiHoles.Clear();
        _sceneHoles.Clear();
        _arrows.Clear();
        _hand.HideHand();
        if (_speech.BubbleShown) _speech.HideBubble().Forget();
        _tapToContinue.ActiveSelf = false;
    }

    protected override void OnUpdate()
    {
        bool isReleased = InputManager.GetMouseButtonUp(0) || InputManager.GetMouseButtonUp(1);
        if (isReleased && _tapsInVain != null && Engine.Current.Pointer.Hovered?.GetAbove<CustomInputObject>() == null) _tapsInVain++;
        _lostFor = IsSubjectLost() ? _lostFor + Engine.Current.Clock.Delta : 0;
        if (_tapsInVain >= Patience || _lostFor > StepWindows.LossTime || _activeTargets.Exists(static target => !target.Exists || !target.Active))
        {
            Log.Info("Immediate stop tutorial");
            GiveBack();
            ImmediateStopTutorial.Tell();
        }
        else if (isReleased) SoftStepCallback?.Invoke();
    }

    protected override void OnLateUpdate()
    {
        foreach (var (hole, target, highlight) in _guiHoles)
            if (target.Exists) Place(hole, target, highlight);
    }

    protected override void OnDestroy() => GiveBack();

    void GiveBack()
    {
        foreach (var undo in _changes) undo();
        _changes.Clear();
        _activeTargets.Clear();
        _touchable.Clear();
        _handConfig.Clear();
        _arrowConfig.Clear();
        SoftStepCallback = null;
        _tapsInVain = null;
    }

    /// <summary>
    /// Whether everything that the player could touch has disappeared, for example because an event has ended. The elements also disappear while the
    /// player's tap leads to a window or another scene.
    /// </summary>
    bool IsSubjectLost() =>
        _tapsInVain != null && SoftStepCallback == null && _touchable.Count > 0 && !_touchable.Exists(static target => target.Exists && target.Active)
        && !StepWindows.IsMoving;

    void Point(StepHighlight highlight, Func<Vector3?> place)
    {
        foreach (var (pointer, queue) in new[] { (highlight.hand, _handConfig), (highlight.arrow, _arrowConfig) })
        {
            if (pointer == null) continue;
            pointer.targetGO = place;
            queue.Insert(0, pointer);
        }
    }

    /// <summary>Shows an element above the darkness, whatever its parent.</summary>
    void Lift(Node target)
    {
        if (target.Get<Canvas>() is { } canvas)
        {
            var (layer, order) = (canvas.Layer, canvas.Order);
            _changes.Add(() => (canvas.Layer, canvas.Order) = (layer, order));
        }
        else
        {
            canvas = target.Add<Canvas>();
            _changes.Add(canvas.Destroy);
        }
        (canvas.Layer, canvas.Order) = ("Tutorial", LiftedOrder);
    }

    SoftHole OpenHole(StepHighlight highlight)
    {
        var hole = OpenHole(Vector2.Zero, Vector2.One);
        bool isSoft = highlight.shape == HighlightShape.soft;
        int size = highlight.softMaskIndex >= 0 ? highlight.softMaskIndex
            : highlight.width + highlight.height < 500 ? 0
            : highlight.width + highlight.height < 1000 ? 1
            : 2;
        hole.Softness = isSoft ? Softness[Math.Min(size, Softness.Length - 1)] : HardEdge;
        hole.Radius = isSoft ? 2 * CornerRadius : CornerRadius;
        if (IsDark) To.Value(() => hole.Opening, value => hole.Opening = value, 1, highlight.duration, hole).From(0);
        return hole;
    }

    void Place(SoftHole hole, Node target, GuiHighlight highlight)
    {
        var scale = target.WorldScale / Node.WorldScale;
        var size = highlight is { width: 0, height: 0 } ? Measure(target) + new Vector2(highlight.expand) : new Vector2(highlight.width, highlight.height);
        hole.Node.Size = size * scale;
        hole.Node.Position = target.ToWorld(target.Rect.Center + new Vector2(highlight.offset.X, highlight.offset.Y));
    }

    /// <summary>Returns the size of the largest visible part of the element.</summary>
    static Vector2 Measure(Node element) => element.Children.Aggregate(
        element.Size, static (size, child) => child.ActiveSelf ? Vector2.Max(size, Measure(child) * child.Scale) : size);
}
