using System.Collections;
using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using match3.model;
using model.config;
using sound;

namespace match3.view.effects;

/// <summary>
/// The base class for parts of the effects layer. Routines can be created on any thread, and are started on the main thread. When the level is over,
/// they end at their next step.
/// </summary>
public abstract class EffectRoutines(VFXController layer)
{
    protected static ISystemController SystemController => BaseController.SystemController;

    protected VFXController Layer => layer;
    protected EffectIcons Icons => layer.Icons;
    protected bool IsOver => layer.IsOver;
    private protected EffectPools Pools => layer.Pools;

    /// <summary>Takes an effect, lets the caller place and start it, and returns it to the pool afterwards.</summary>
    /// <param name="customDuration">0 for the usual duration of the effect.</param>
    protected IEnumerator Show(VFX_TYPE type, float delay, float customDuration, AudioClipType sound, Action<Node> prepare)
    {
        if (!layer.HasView(type)) yield break;
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        SoundManager.Play(sound);
        if (layer.GetFromPool(type, false) is not { } effect) yield break;
        prepare(effect);
        yield return new Pause(customDuration > 0 ? customDuration : layer.GetDuration(type));
        layer.ReturnToPool(type, effect);
    }

    /// <summary>Attaches an effect to a flying icon.</summary>
    protected Node? Attach(VFX_TYPE type, GoalIconController icon)
    {
        if (layer.GetFromPool(type, false) is not { } effect) return null;
        effect.SetParent(icon.Node, keepWorldPlace: false);
        effect.LocalPosition = Vector2.Zero;
        effect.ActiveSelf = true;
        return effect;
    }

    protected void Detach(VFX_TYPE type, Node? effect)
    {
        if (effect != null) layer.ReturnToPool(type, effect);
    }

    /// <inheritdoc cref="IGoalPresenters.GetGoalPresenterCoords"/>
    protected static Vector2? GetTargetPosition(GoalData.GOAL_TYPE goalType, uint color) =>
        SystemController.ViewManager.Get<IGoalPresenters>(UiPanel.Match3GoalsPanel)?.GetGoalPresenterCoords(goalType, color);

    /// <param name="orientation">Counter-clockwise quarter turns.</param>
    protected static void Place(Node effect, Vector3 position, bool globalPosition = false, uint orientation = 0)
    {
        effect.Place(position);
        if (globalPosition) effect.Position = position.ToFlat();
        effect.Angle = 90 * Math.Min(orientation, 3);
    }

    protected static void ActivateIn(uint color, Node effect)
    {
        effect.Require<ColoredElementsGroup>().Modify(color);
        effect.ActiveSelf = true;
    }
}
