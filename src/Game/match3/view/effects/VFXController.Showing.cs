using System.Collections;
using System.Numerics;
using engine.scene;
using engine.tasks;
using match3.model;
using model.config;
using sound;

namespace match3.view.effects;

/// <summary>What all effects have in common.</summary>
partial class VFXController
{
    /// <summary>Takes an effect, lets it be placed and switched on, and gives it back when it is over.</summary>
    /// <param name="customDuration">0 for as long as such an effect usually lasts.</param>
    IEnumerator Show(VFX_TYPE type, float delay, float customDuration, AudioClipType sound, Action<Node> prepare)
    {
        if (!_effects.ContainsKey(type)) yield break;
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        SoundManager.Play(sound);
        if (GetFromPool(type, false) is not { } effect) yield break;
        prepare(effect);
        yield return new Pause(customDuration > 0 ? customDuration : GetDuration(type));
        ReturnToPool(type, effect);
    }

    /// <summary>Shows an effect where the money is counted.</summary>
    IEnumerator ShowAtBonusGoal(VFX_TYPE type, float delay, float duration, Vector2 offset) =>
        Show(type, delay, duration, AudioClipType.None, effect =>
        {
            effect.Position = GetTargetPosition(GoalData.GOAL_TYPE.BONUS, 0) + offset;
            effect.ActiveSelf = true;
        });

    static void Place(Node effect, Vector3 position, bool globalPosition = false, uint orientation = 0)
    {
        effect.Place(position);
        if (globalPosition) effect.Position = new Vector2(position.X, position.Y);
        effect.Angle = 90 * Math.Min(orientation, 3);
    }

    static void ActivateIn(uint color, Node effect)
    {
        effect.Require<ColoredElementsGroup>().Modify(color);
        effect.ActiveSelf = true;
    }

    uint GetRandomColor()
    {
        const uint colors = 5;
        var color = ++_lastRandomColor % colors + 1;
        return color == colors ? GameFieldChipData.FLOWER_COLOR : color;
    }
}
