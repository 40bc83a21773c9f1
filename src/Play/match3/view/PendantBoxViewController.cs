using System.Numerics;
using engine;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A jewel case. Its locks break one by one, then it throws its pendants onto the board.</summary>
public sealed class PendantBoxViewController : ObstacleViewController<int>
{
    /// <summary>Seconds between the last hit and the departure of the pendants.</summary>
    public const float PendantSpawnDelay = 0.0667f;

    /// <summary>Positions of the pendants, relative to the first cell.</summary>
    public static IReadOnlyList<Vector2> Offset { get; } = [new(8.6f, -11.8f), new(116.2f, -12.9f), new(62.5f, -72.5f)];

    /// <summary>By the number of remaining hits.</summary>
    [Bound] Sprite[] _grades;

    [Bound] WorldSprite _case;

    /// <summary>Visible in the open case until it throws them out.</summary>
    [Bound] Node _pendants;

    DelayedCall Emptying => field ??= new DelayedCall(() => _pendants.ActiveSelf = false);

    public void Init(int grade, Vector3 position)
    {
        SetPosition(position);
        SetPicture(grade);
    }

    public void SetGrade(int grade, float delay) => ShowLater(grade, delay);

    protected override void Show(int grade)
    {
        SetPicture(grade);
        if (grade == 0) Emptying.Start(PendantSpawnDelay);
        Play(grade > 0 ? "hit" : "destroy");
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Emptying.Update(Engine.Current.Clock.Time);
    }

    void SetPicture(int grade)
    {
        _case.Sprite = _grades[Math.Clamp(grade, 1, _grades.Length) - 1];
        _pendants.ActiveSelf = grade <= 1;
    }
}
