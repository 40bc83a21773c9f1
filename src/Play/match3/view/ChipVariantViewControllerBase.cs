using System.Numerics;
using engine.draw;
using engine.scene;
using match3.model;
using model.config;
using sound;

namespace match3.view;

/// <summary>Draws what one kind of piece has of its own. It hangs in a <see cref="ChipViewController"/> while it is on the board.</summary>
public abstract class ChipVariantViewControllerBase : Component
{
    [Bound] WorldSprite _picture;

    /// <summary>The pool it comes from and goes back to.</summary>
    public ChipsPoolType PoolType { get; set; }

    protected WorldSprite Picture => _picture;
    protected GameFieldChipData Data { get; } = new(GameFieldChipData.TYPE.COLOR);

    public virtual void SetData(uint data) => Data.SetData(data);

    public virtual void SetVisible(bool isVisible) => _picture.Enabled = isVisible && _picture.Sprite != null;

    /// <summary>Draws the piece above the board, or back in its place.</summary>
    public virtual void Lift(bool isLifted) => _picture.Lift(isLifted);

    /// <summary>Lifts the glow of a hint, too.</summary>
    public virtual void LiftGlow(bool isLifted) { }

    /// <summary>Whatever lies over the piece keeps it quiet.</summary>
    public virtual void SetCover(bool isCovered) { }

    /// <summary>It has been there all the time, so it does not appear with a show.</summary>
    public virtual void CompleteActivationAnimation() { }

    public virtual void ShowTapAnimation() { }
    public virtual void ShowDestroyAnimation() { }

    /// <summary>Shows how the piece becomes one with another special.</summary>
    public virtual void ShowSFCombineVFX(float delay) { }

    public void PlayTapSound() => SoundManager.Play(TapSound);

    protected virtual AudioClipType TapSound => AudioClipType.None;

    /// <summary>Makes it as new before it waits in its pool.</summary>
    public virtual void Reset()
    {
        Data.SetData(0);
        Lift(false);
        Node.LocalPosition = Vector2.Zero;
        Node.Scale = Vector2.One;
        Node.Angle = 0;
    }
}
