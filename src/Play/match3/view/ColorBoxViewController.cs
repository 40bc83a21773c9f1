/*
 * Shows a crate whose boards and visibility follow its grade. Initialize shows the first state at
 * once, while SetGrade and ShowTapAnimation can wait for a delay that OnUpdate checks in every
 * frame.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A crate that only opens for its own colour.</summary>
public sealed class ColorBoxViewController : ObstacleViewController
{
    /// <summary>Boards nailed over the crate, one for each hit but the last.</summary>
    [Bound] Node[] _boards;

    [Bound] WorldSprite _box;

    /// <summary>By colour.</summary>
    [Bound] Sprite[] _boxes;

    readonly DelayedValues<(int Grade, bool Hidden)> _updates;
    readonly DelayedCall _tap;
    int _grade;
    bool _hidden;

    public ColorBoxViewController()
    {
        // A waiting update is dropped if it keeps the hidden state and does not lower the grade,
        // so a late one can't nail boards back on.
        _updates = new DelayedValues<(int Grade, bool Hidden)>(update => Show(update.Grade, update.Hidden),
            update => update.Grade >= _grade && update.Hidden == _hidden);
        _tap = new DelayedCall(() => Play("tap"));
    }

    public void Initialize(int grade, uint color, bool hidden, Vector3 position)
    {
        SetPosition(position);
        // Colours count from 1, so 0 or a colour beyond the list throws.
        _box.Sprite = _boxes[color - 1];
        Show(grade, hidden);
    }

    public void SetGrade(int grade, float delay, bool hidden) => _updates.Add((grade, hidden), delay);

    public void ShowTapAnimation(float delay) => _tap.Start(delay);

    protected override void OnUpdate()
    {
        double time = Engine.Current.Clock.Time;
        _updates.Update(time);
        _tap.Update(time);
    }

    void Show(int grade, bool hidden)
    {
        (_grade, _hidden) = (grade, hidden);
        _box.Enabled = grade > 0 && !hidden;
        // Grade 3 shows boards 0 and 1, grade 1 the bare crate, and grade 0 nothing.
        for (int i = 0; i < _boards.Length; i++) _boards[i].ActiveSelf = i < grade - 1 && !hidden;
    }
}
