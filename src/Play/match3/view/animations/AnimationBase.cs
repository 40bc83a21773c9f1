namespace match3.view.animations;

/// <summary>
/// One way in which a piece moves. The piece's frame drives it, so that pieces by the hundred cost no memory and stop with
/// the game.
/// </summary>
abstract class AnimationBase
{
    public bool IsRunning { get; protected set; }

    public abstract void Update(float seconds);

    /// <summary>Brings the piece to where the animation would have left it.</summary>
    public void Kill()
    {
        if (!IsRunning) return;
        IsRunning = false;
        Finish();
    }

    protected abstract void Finish();
}
