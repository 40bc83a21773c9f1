using engine;
using engine.scene;

namespace world.buildings;

public enum VFXState { None, Idle, Instantiate }

/// <summary>Something around a building that follows its animations. Frames are counted at 30 per second.</summary>
public abstract class BuildingComponent : Component
{
    /// <summary>Frame of the construction at which it starts.</summary>
    [Bound] int _startAtFrame;

    /// <summary>Further animations that it follows, apart from those of the building's first look.</summary>
    [Bound] string[] _additionalAnimationsToPlay = [];

    [field: Bound] public bool PlayOnInstantiate { get; set; }

    /// <summary>Number of frames by which it extends the construction.</summary>
    [field: Bound] public int InstantiateFrames { get; set; }

    [field: Bound] public bool PlayOnAnyIdle { get; set; }

    /// <summary>Whether it disappears when the building changes to an idle animation without it.</summary>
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

    /// <summary>Called when the building starts an animation.</summary>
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
