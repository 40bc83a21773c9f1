using System.Numerics;
using engine.draw;
using engine.scene;
using match3.model;
using model.config;
using sound;

namespace match3.view;

/// <summary>Draws the details of one kind of piece. It is a child of a <see cref="ChipViewController"/> while on the board.</summary>
public abstract class ChipVariantViewControllerBase : Component
{
    [Bound] WorldSprite _picture;

    /// <summary>The pool that it belongs to.</summary>
    public ChipsPoolType PoolType { get; set; }

    protected WorldSprite Picture => _picture;
    protected GameFieldChipData Data { get; } = new(GameFieldChipData.TYPE.COLOR);

    public virtual void SetData(uint data) => Data.SetData(data);

    public virtual void SetVisible(bool isVisible) => _picture.Enabled = isVisible && _picture.Sprite != null;

    /// <summary>Draws the piece above the board, or in its normal place.</summary>
    public virtual void Lift(bool isLifted) => _picture.Lift(isLifted);

    /// <summary>Draws the glow of a hint above the board, or in its normal place.</summary>
    public virtual void LiftGlow(bool isLifted) { }

    /// <summary>Stops the piece's own movement while something covers it.</summary>
    public virtual void SetCover(bool isCovered) { }

    /// <summary>Skips the animation for new pieces.</summary>
    public virtual void CompleteActivationAnimation() { }

    public virtual void ShowTapAnimation() { }
    public virtual void ShowDestroyAnimation() { }

    /// <summary>Shows the piece merging with another special.</summary>
    public virtual void ShowSFCombineVFX(float delay) { }

    public void PlayTapSound() => SoundManager.Play(TapSound);

    protected virtual AudioClipType TapSound => AudioClipType.None;

    /// <summary>Restores the initial state before it returns to its pool.</summary>
    public virtual void Reset()
    {
        Data.SetData(0);
        Lift(false);
        Node.LocalPosition = Vector2.Zero;
        Node.Scale = Vector2.One;
        Node.Angle = 0;
    }
}
