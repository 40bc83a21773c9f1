using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;

namespace spares.hud;

/// <summary>A row in a list of goals: unknown, open, or ticked off and crossed out.</summary>
public sealed class DayGoalPresenter : Component
{
    const string Unknown = "?";
    const float StepTime = 1, TickScale = 3, SettleTime = 0.2f, Thickness = 0.1f;

    [Bound] Toggle _toggle;
    [Bound] Label _label;

    /// <summary>The strokes that cross out the text, one per line.</summary>
    readonly List<Node> _lines = [];

    public void SetLocked() => Show(Unknown, isDone: false);
    public void SetUnlocked(string text) => Show(text, isDone: false);

    /// <summary>Fades the question mark out and the text of the goal in.</summary>
    public Sequence AnimateUnlocking(string text)
    {
        SetLocked();
        return new Sequence().WithTarget(this)
            .Append(_label.TweenAlpha(0, StepTime))
            .AppendCall(() =>
            {
                (_label.Text, _label.Alpha, _label.VisibleCharacters) = (text, 1, 0);
                To.Value(() => 0f, shown => _label.VisibleCharacters = (int)shown, text.Length, StepTime, this).WithEase(Ease.Linear);
            })
            .AppendInterval(StepTime);
    }

    /// <summary>Shows the tick, then crosses out the text.</summary>
    public Sequence AnimateCompletion(string text)
    {
        Show(text, isDone: true);
        var tick = _toggle.Mark!;
        return new Sequence().WithTarget(this)
            .Insert(0, tick.TweenScale(1, StepTime).From(new Vector2(TickScale)))
            .Insert(0, tick.Require<Graphic>().TweenAlpha(1, StepTime).From(0))
            .AppendCall(() => StrikeOutText(StepTime));
    }

    public async Task SetCompleted(string text)
    {
        Show(text, isDone: true);
        // The lines of the text are only known after its layout.
        await Wait.Seconds(SettleTime);
        if (Exists) StrikeOutText(0);
    }

    /// <summary>Crosses out the text at the same speed for every letter.</summary>
    public Sequence StrikeOutText(float duration)
    {
        var lines = _label.Lines;
        float time = _label.Characters.Count > 0 ? duration / _label.Characters.Count : 0;
        InitLines(lines.Count);
        var striking = new Sequence().WithTarget(this);
        foreach (var (i, line) in lines.Index())
        {
            var thin = new Vector2(0, line.Height * Thickness);
            _lines[i].Size = thin;
            _lines[i].LocalPosition = new Vector2(line.Left, line.Top - line.Height / 2);
            striking.Append(_lines[i].TweenSize(thin with { X = line.Width }, time * line.Count).From(thin).WithEase(Ease.Linear));
        }
        return striking;
    }

    void InitLines(int capacity)
    {
        while (_lines.Count < capacity)
        {
            var line = new Node($"Line{_lines.Count}", _label.Node) { Pivot = new Vector2(0, 0.5f) };
            line.Add(new Image { Color = _label.Color });
            _lines.Add(line);
        }
    }

    void Show(string text, bool isDone)
    {
        _toggle.IsOn = isDone;
        (_label.Text, _label.VisibleCharacters) = (text, int.MaxValue);
    }
}
