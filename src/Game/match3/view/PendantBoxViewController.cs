using System.Numerics;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A jewel case. Its locks give way one by one, then it throws its pendants onto the board.</summary>
public sealed class PendantBoxViewController : ObstacleViewController<int>
{
    /// <summary>Where each pendant lies, seen from the first cell.</summary>
    public static IReadOnlyList<Vector2> Offset { get; } = [new(8.6f, -11.8f), new(116.2f, -12.9f), new(62.5f, -72.5f)];

    /// <summary>By the hits that are left.</summary>
    [Bound] Sprite[] _grades;

    [Bound] WorldSprite _case;

    public void Init(int grade, Vector3 position)
    {
        SetPosition(position);
        SetPicture(grade);
    }

    public void SetGrade(int grade, float delay) => ShowLater(grade, delay);

    protected override void Show(int grade)
    {
        SetPicture(grade);
        Play(grade > 0 ? "hit" : "destroy");
    }

    void SetPicture(int grade)
    {
        if (grade > 0) _case.Sprite = _grades[Math.Min(grade, _grades.Length) - 1];
    }
}
