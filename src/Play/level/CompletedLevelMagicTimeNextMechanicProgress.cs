/*
 * Presents the way from the previous mechanic to the next as a bar and a fraction. Init sets both
 * to the state before the win and hides the whole; Animate, which relies on those values, fades it
 * in and moves bar and text on by one level.
 */
using System.Collections;
using System.Globalization;
using engine.draw;
using engine.particles;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using sound;
using views;
using views.kit.recipes;

namespace level;

/// <summary>Shows how many levels remain until the next new mechanic. The bar moves by the level that was just won.</summary>
public sealed class CompletedLevelMagicTimeNextMechanicProgress : BaseViewCoreController
{
    const float FadeTime = 0.3f, FillTime = 1;

    /// <summary>How many levels before the next mechanic its picture begins to sparkle.</summary>
    const int CloseLevels = 3;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Slider _slider;
    [Bound] MechanicSpriteDatabase _mechanicSpriteDatabase;
    [Bound] Image _image, _brightProgress;
    [Bound] Node _vfxes;

    /// <summary>Throws pictures of the mechanic.</summary>
    [Bound] ParticleSystem _completeVfxElement;

    [Bound] Label _progressText;
    ClosestMechanic _closestMechanic = null!;
    int _currentLevel;

    /// <param name="currentLevel">The level that the player plays next.</param>
    public void Init(ClosestMechanic closestMechanic, int currentLevel)
    {
        (_closestMechanic, _currentLevel) = (closestMechanic, currentLevel);
        // Without a picture for the mechanic, the image and the particles keep the sprites they
        // have.
        if (_mechanicSpriteDatabase.Find(closestMechanic.Mechanic) is { } picture)
        {
            _image.Sprite = picture;
            _completeVfxElement.Sprites = [picture];
        }
        _slider.Value = GetProgress(currentLevel - 1);
        _progressText.Text = Write(currentLevel - 1);
        _canvasGroup.Alpha = 0;
    }

    public IEnumerator Animate()
    {
        _canvasGroup.TweenAlpha(1, FadeTime);
        // Outlasts the fade of 0.3 s, so the bar is fully visible before it moves.
        yield return new Pause(0.4f);
        SoundManager.Play(AudioClipType.progressbar);
        // The text changes halfway through the filling. The picture swells just after that and is
        // back to its size at 0.95 s, shortly before the bar stops.
        var filling = new Sequence().WithTarget(this)
            .Insert(0, ReadyToUseAnimations.DOValue(_slider, GetProgress(_currentLevel), FillTime))
            .Insert(0, _brightProgress.TweenAlpha(0.3f, 0.3f))
            .Insert(0.7, _brightProgress.TweenAlpha(0, 0.3f))
            .InsertCall(0.5, () => _progressText.Text = Write(_currentLevel))
            .Insert(0.6, _image.Node.TweenScale(1.25f, 0.15f))
            .Insert(0.8, _image.Node.TweenScale(1, 0.15f));
        // For a mechanic that opens at level 20, the effect appears from level 17 on.
        if (_currentLevel >= _closestMechanic.LevelToOpen - CloseLevels) filling.InsertCall(0.6, () => _vfxes.ActiveSelf = true);
        yield return filling.Done;
    }

    float GetProgress(int level)
    {
        // A float, because dividing whole numbers would drop the fraction. Between levels 10 and
        // 20, level 13 gives 0.3.
        float way = _closestMechanic.LevelToOpen - _closestMechanic.PrevLevel;
        // An empty or negative span gives 0 instead of a division by zero, and levels outside the
        // span stop at the ends of the bar.
        return way > 0 ? Math.Clamp((level - _closestMechanic.PrevLevel) / way, 0, 1) : 0;
    }

    /// <summary>
    /// Counts from the previous mechanic as the bar does, but without its limits: level 13 between
    /// 10 and 20 reads "3/10".
    /// </summary>
    string Write(int level) => string.Create(CultureInfo.InvariantCulture,
        $"{level - _closestMechanic.PrevLevel}/{_closestMechanic.LevelToOpen - _closestMechanic.PrevLevel}");
}
