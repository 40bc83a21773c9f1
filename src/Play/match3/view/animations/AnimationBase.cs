namespace match3.view.animations;

/// <summary>A movement of a piece. Updated by the piece, so that hundreds of them use no extra memory and pause with the game.</summary>
abstract class AnimationBase
{
    public bool IsRunning { get; protected set; }

    public abstract void Update(float seconds);

    /// <summary>Moves the piece to where the animation would have left it.</summary>
    public void Kill()
    {
        if (!IsRunning) return;
        IsRunning = false;
        Finish();
    }

    protected abstract void Finish();
}
