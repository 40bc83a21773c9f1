using engine.animation.elements;
using engine.draw;
using engine.particles;
using engine.scene;
using model.config;

namespace match3.view;

/// <summary>A pinata that loses a part with every hit, in the middle of its swing.</summary>
public sealed class PinataChipVariantViewController : ChipVariantViewControllerBase
{
    /// <summary>By the number of remaining hits.</summary>
    [Bound] Sprite[] _pictures;

    [Bound] Animator _animator;
    [Bound] ParticleSystem _scraps;

    int _grade;

    protected override AudioClipType TapSound => AudioClipType.PinataTap;

    public override void SetData(uint data)
    {
        base.SetData(data);
        if (Data.grade > 0 && Data.grade < _grade) _animator.SetTrigger("Hit");
        else if (Data.grade < _grade) Hit();
        else ShowGrade();
    }

    /// <summary>Called by the animation at the moment of the hit.</summary>
    public void Hit()
    {
        if (_grade != Data.grade) _scraps.Play();
        ShowGrade();
    }

    public override void ShowTapAnimation() => _animator.SetTrigger("Tap");

    public override void Reset()
    {
        base.Reset();
        _grade = 0;
        _scraps.Stop();
    }

    void ShowGrade()
    {
        _grade = Data.grade;
        Picture.Show(_grade >= 1 && _grade <= _pictures.Length ? _pictures[_grade - 1] : null);
    }
}
