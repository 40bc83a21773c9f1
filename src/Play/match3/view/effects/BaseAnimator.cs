using engine.scene;

namespace match3.view.effects;

/// <summary>Moves something from frame to frame until it has arrived. The effects layer drives it.</summary>
public abstract class BaseAnimator(Node transform)
{
    protected Node Transform => transform;

    /// <summary>Set from outside it ends the flight where it is.</summary>
    public bool IsComplete { get; set; }

    /// <param name="deltaTime">Seconds of game time.</param>
    public abstract void Update(float deltaTime);
}
