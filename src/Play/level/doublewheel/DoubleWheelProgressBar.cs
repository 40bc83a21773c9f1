using engine.scene;
using engine.tweens;
using model.config;
using sound;
using views;

namespace level.doublewheel;

/// <summary>One light for every win that the crystal ball needs. New lights turn on one by one, lost ones turn off.</summary>
public sealed class DoubleWheelProgressBar : BaseViewCoreController
{
    const float Start = 0.5f, StepTime = 0.17f, PunchTime = 0.3f;

    [Bound] List<Node> _lights;

    /// <summary>Wins for a full charge, which may differ from the number of lights.</summary>
    int _needed = 1;

    /// <returns>An animation that ends with the last light; null if nothing has changed.</returns>
    public Sequence? SetupProgressBar(int newStep, int oldStep, int needed)
    {
        _needed = Math.Max(needed, 1);
        int from = GetCount(oldStep), to = GetCount(newStep);
        for (int i = 0; i < _lights.Count; i++) _lights[i].ActiveSelf = i < from;
        if (from == to) return null;
        var changing = new Sequence().WithTarget(this);
        float time = Start;
        for (int i = from; i < to; i++, time += StepTime)
        {
            var light = _lights[i];
            changing.InsertCall(time, () =>
            {
                light.ActiveSelf = true;
                SoundManager.Play(AudioClipType.mg_puzzle_put);
            });
            changing.Insert(time, light.PunchScale(new(0.5f), PunchTime, vibrato: 2));
        }
        for (int i = from - 1; i >= to; i--, time += StepTime)
        {
            var light = _lights[i];
            changing.InsertCall(time, () => light.ActiveSelf = false);
        }
        return changing;
    }

    int GetCount(int step) => Math.Clamp(step * _lights.Count / _needed, 0, _lights.Count);
}
