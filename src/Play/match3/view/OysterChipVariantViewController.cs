/*
 * Plays the shell animation for the grade in the piece's data: 1 is open, higher grades are
 * closed, and 0 starts none. SetData goes straight to the resting state, while FlipOyster plays
 * the transition unless the oyster is covered.
 */
using engine.animation.elements;
using engine.scene;
using model.config;

namespace match3.view;

/// <summary>An oyster that opens or closes with every move, and shows its pearl when open.</summary>
public sealed class OysterChipVariantViewController : ChipVariantViewControllerBase
{
    const int OpenGrade = 1;

    [Bound] Animator _animator;
    [Bound] Node _content;

    protected override AudioClipType TapSound => AudioClipType.ShellTap;

    public override void SetData(uint data)
    {
        base.SetData(data);
        if (Data.grade > 0) _animator.Play(Data.grade == OpenGrade ? "open" : "closed");
    }

    public void FlipOyster(uint data, bool isCovered)
    {
        if (isCovered) SetData(data);
        else
        {
            // Bypasses this class's SetData, which would start the resting animation. Grade 1 then
            // plays "opening", grade 2 "closing".
            Data.SetData(data);
            if (Data.grade > 0) _animator.Play(Data.grade == OpenGrade ? "opening" : "closing");
        }
    }

    public override void SetVisible(bool isVisible) => _content.ActiveSelf = isVisible;
    public override void ShowTapAnimation() => _animator.SetTrigger("Tap");
    public override void ShowDestroyAnimation() => _animator.Play("destroy");

    public override void Reset()
    {
        base.Reset();
        // Undoes SetVisible(false), which would otherwise outlast the reset.
        _content.ActiveSelf = true;
    }
}
