/*
 * Draws one look's button and animates its selection. SetSelected and SetUnselected only set a
 * flag; OnUpdate then moves _currentAnimVal towards it frame by frame, which drives both the size
 * and the opacity of the selection images. ShowAnim has to run first, since its end switches these
 * updates on.
 */
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using services;
using System.Numerics;
using views;

namespace world.organizer;

/// <summary>The button of a look. The chosen one is larger.</summary>
public sealed class QuestSelectObjectButton : BaseViewCoreController
{
    const float ShowTime = 0.4f;

    [Bound] Button _button;

    /// <summary>Mark the chosen look.</summary>
    [Bound] List<Image> _selectedImgs;

    [Bound] Image _icon;
    [Bound] Node _shadow;
    [Bound] float _animSpeed = 6, _selectScale = 1.25f;
    bool _selected, _updateActive;

    /// <summary>From 0 (not chosen) to 1 (chosen).</summary>
    float _currentAnimVal;

    public Action? OnClick { get; set; }

    public void SetSelected() => _selected = true;
    public void SetUnselected() => _selected = false;

    public void SetIcon(Sprite sprite)
    {
        _icon.Sprite = sprite;
        _icon.Alpha = 1;
        _shadow.ActiveSelf = true;
    }

    /// <summary>Pops up at its final size.</summary>
    public void ShowAnim(float delay)
    {
        // Fixed at the start of the pop-up. If the selection changes during it, OnUpdate catches
        // up afterwards.
        float target = _selected ? 1 : 0;
        Node.Scale = Vector2.Zero;
        new Sequence().WithTarget(this)
            .Insert(delay, Node.TweenScale(GetScale(target), ShowTime).WithEase(Ease.OutBack))
            .Insert(delay, To.Value(() => _currentAnimVal, ShowSelection, target, ShowTime, this))
            .OnComplete(() => _updateActive = true);
    }

    protected override void OnCreate() => _button.Clicked.Add(() =>
    {
        VibrationController.Pulse();
        OnClick.Tell();
    });

    protected override void OnUpdate()
    {
        float target = _selected ? 1 : 0;
        // Waits for the pop-up to finish, because both would otherwise set the scale.
        if (!_updateActive || _currentAnimVal == target) return;
        float step = Engine.Current.Clock.Delta * _animSpeed;
        // The clamp stops exactly at the target. With speed 6 and a frame of 0.05 s the step is
        // 0.3, so the value goes 0, 0.3, 0.6, 0.9, 1.
        ShowSelection(_currentAnimVal + Math.Clamp(target - _currentAnimVal, -step, step));
        Node.Scale = GetScale(_currentAnimVal);
    }

    /// <summary>
    /// With a scale of 1.25, a selection of 0.5 gives a size of 1.125.
    /// </summary>
    Vector2 GetScale(float selection) => new(float.Lerp(1, _selectScale, selection));

    void ShowSelection(float value)
    {
        _currentAnimVal = value;
        foreach (var image in _selectedImgs) image.Alpha = value;
    }
}
