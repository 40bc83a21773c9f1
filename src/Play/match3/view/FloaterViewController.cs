using System.Numerics;
using engine;
using engine.scene;

namespace match3.view;

/// <summary>A cell of water with the remaining lily pads, and the duck if it is in this cell.</summary>
public sealed class FloaterViewController : ObstacleViewController<(int Grade, bool HaveDuck)>
{
    /// <summary>One for each hit but the last.</summary>
    [Bound] Node[] _pads;

    [Bound] Node _duck;

    readonly DelayedCall _show, _hide;
    int _grade;
    bool _haveDuck;

    public FloaterViewController()
    {
        _show = new DelayedCall(() =>
        {
            SetDuck(true);
            Play("arrive");
        });
        _hide = new DelayedCall(() =>
        {
            // An earlier hit may be shown later, and would bring the duck back.
            DropUpdates();
            SetPads(0);
            SetDuck(false);
        });
    }

    public void Init(int grade, bool haveDuck, Vector3 position)
    {
        SetPosition(position);
        SetPads(grade);
        SetDuck(haveDuck);
    }

    public void SetGrade(int grade, bool haveDuck, float delay) => ShowLater((grade, haveDuck), delay);

    /// <summary>Shows the duck arriving from another cell.</summary>
    public void Show(int grade, float delay)
    {
        SetPads(Math.Min(grade, _grade));
        _show.Start(delay);
    }

    /// <summary>Shows the duck leaving for another cell.</summary>
    public void Hide(float delay) => _hide.Start(delay);

    public override void ShowTapAnimation()
    {
        if (_haveDuck) base.ShowTapAnimation();
    }

    protected override void Show((int Grade, bool HaveDuck) value)
    {
        SetPads(Math.Min(value.Grade, _grade));
        SetDuck(value.Grade == 0 ? value.HaveDuck : value.HaveDuck || _haveDuck);
        if (_haveDuck) Play("hit");
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        double time = Engine.Current.Clock.Time;
        _show.Update(time);
        _hide.Update(time);
    }

    void SetPads(int grade)
    {
        _grade = grade;
        for (int i = 0; i < _pads.Length; i++) _pads[i].ActiveSelf = i < grade - 1;
    }

    void SetDuck(bool isHere) => _duck.ActiveSelf = _haveDuck = isHere;
}
