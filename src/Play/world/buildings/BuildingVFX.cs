using System.Collections;
using engine.particles;
using engine.scene;
using engine.tasks;
using model.config;
using sound;

namespace world.buildings;

/// <summary>Particles that fly while the building rises or rests.</summary>
public sealed class BuildingVFX : BuildingComponent
{
    /// <summary>What is heard meanwhile, and at which seconds.</summary>
    [Bound] AudioClipType _sound;

    [Bound] float[] _beats = [0];

    /// <summary>Stays after the building has risen into one of its further looks.</summary>
    [Bound] bool _additionalPlayLoop;

    VFXState _vfxState;

    /// <summary>Seconds until the last particle has gone.</summary>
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
