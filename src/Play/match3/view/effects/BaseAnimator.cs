using engine.scene;

namespace match3.view.effects;

/// <summary>Moves something in every frame until it arrives. Updated by the effects layer.</summary>
public abstract class BaseAnimator(Node transform)
{
    protected Node Transform => transform;

    /// <summary>Setting it ends the flight at the current position.</summary>
    public bool IsComplete { get; set; }

    /// <param name="deltaTime">In seconds of game time.</param>
    public abstract void Update(float deltaTime);
}
