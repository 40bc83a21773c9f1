using System.Collections;
using engine.particles;
using engine.scene;
using engine.tasks;
using model.config;
using sound;

namespace world.buildings;

/// <summary>Particles that fly while the building appears or is idle.</summary>
public sealed class BuildingVFX : BuildingComponent
{
    /// <summary>The sound, and the seconds at which it plays.</summary>
    [Bound] AudioClipType _sound;

    [Bound] float[] _beats = [0];

    /// <summary>Whether it continues after the building has appeared in one of its other looks.</summary>
    [Bound] bool _additionalPlayLoop;

    VFXState _vfxState;

    /// <summary>Seconds until the last particle has disappeared.</summary>
    public float VfxDuration => Node.AllBelow<ParticleSystem>().Select(static system => system.Duration + system.Life.Max).DefaultIfEmpty().Max();

    public bool AdditionalLoop() => HasAdditionalAnimations && _additionalPlayLoop;

    public override void Activate(VFXState state)
    {
        _vfxState = state;
        Node.ActiveSelf = true;
    }

    protected override void OnEnable()
    {
        if (_sound != AudioClipType.None)
            foreach (float beat in _beats) SoundManager.Play(_sound, delay: beat);
        if (_vfxState == VFXState.Instantiate && VfxDuration is var duration and > 0) Run(End(duration));
    }

    IEnumerator End(float duration)
    {
        yield return new Pause(duration);
        if (_vfxState == VFXState.Instantiate && !AdditionalLoop()) Deactivate();
    }
}
