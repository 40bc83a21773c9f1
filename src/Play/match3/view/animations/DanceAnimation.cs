/*
 * Takes the beat from the engine clock instead of its own time, so pieces that start dancing at
 * different moments still jump together. Its own _time only fades the jumps in.
 */
using engine;
using engine.scene;
using match3.model;

namespace match3.view.animations;

/// <summary>Jumps to the beat in a wave across the board, along with any other animation.</summary>
sealed class DanceAnimation(Node piece, Node scale) : AnimationBase
{
    const float Beat = 0.46f, Height = 24, Lean = 8, BeginTime = 0.4f;

    /// <summary>Seconds between neighbouring columns.</summary>
    const float Lag = 0.05f;

    float _time;

    public void Play()
    {
        // A repeated call must not restart the fade-in.
        if (IsRunning) return;
        IsRunning = true;
        _time = 0;
    }

    public override void Update(float seconds)
    {
        _time += seconds;
        double beats = (Engine.Current.Clock.Time - piece.LocalPosition.X / GameFieldConfig.GAME_FIELD_CELL_SIZE * Lag) / Beat;
        // A parabola over each beat: 0 at both ends, 1 in the middle, so a quarter into the beat
        // the height is 0.75 * 24 = 18.
        float part = (float)(beats - Math.Floor(beats)), hop = 4 * part * (1 - part) * Math.Min(1, _time / BeginTime);
        scale.LocalPosition = new(0, Height * hop);
        scale.Angle = (long)Math.Floor(beats) % 2 == 0 ? Lean * hop : -Lean * hop;
    }

    protected override void Finish()
    {
        scale.LocalPosition = default;
        scale.Angle = 0;
    }
}
