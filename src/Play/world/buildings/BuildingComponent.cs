using engine;
using engine.scene;

namespace world.buildings;

public enum VFXState { None, Idle, Instantiate }

/// <summary>Something around a building that follows its animations. Frames count 30 a second.</summary>
public abstract class BuildingComponent : Component
{
    /// <summary>When it joins in as the building rises.</summary>
    [Bound] int _startAtFrame;

    /// <summary>The animations it joins in beyond the building's first look.</summary>
    [Bound] string[] _additionalAnimationsToPlay = [];

    [field: Bound] public bool PlayOnInstantiate { get; set; }

    /// <summary>How much longer the building takes to rise because of it.</summary>
    [field: Bound] public int InstantiateFrames { get; set; }

    [field: Bound] public bool PlayOnAnyIdle { get; set; }

    /// <summary>Goes when the building turns to a way to idle without it.</summary>
    [field: Bound] public bool TurnOffIdlesOnSwitch { get; set; }

    public VFXState State { get; set; }

    public event Action? InstantiateAction, IdleAction;

    protected bool HasAdditionalAnimations => _additionalAnimationsToPlay.Length > 0;

    public float GetStartTime() => Territory.FramesToTime(_startAtFrame);
    public void SetStartTime(int frames) => _startAtFrame = frames;
    public bool NeedPlayOnAnim(string name) => _additionalAnimationsToPlay.Contains(name);

    public void Instantiate()
    {
        State = VFXState.Instantiate;
        InstantiateAction.Tell();
    }

    public void MakeIdle()
    {
        State = VFXState.Idle;
        IdleAction.Tell();
    }

    public abstract void Activate(VFXState state);

    public virtual void Deactivate() => Node.ActiveSelf = false;

    /// <summary>The building has begun to play an animation.</summary>
    internal void Follow(Building.AnimationName state, int index, string animation)
    {
        bool isIdle = state == Building.AnimationName.idle;
        if (index != 0 ? NeedPlayOnAnim(animation) : isIdle ? PlayOnAnyIdle : PlayOnInstantiate)
        {
            if (isIdle) MakeIdle();
            else Instantiate();
            if (Exists) Activate(State);
        }
        else if (State == VFXState.Idle && TurnOffIdlesOnSwitch) Deactivate();
    }
}
