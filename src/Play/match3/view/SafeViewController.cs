using System.Numerics;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A safe full of coins behind six bolts.</summary>
public sealed class SafeViewController : ObstacleViewController<int>
{
    /// <summary>Seconds between the opening of the door and the last coin.</summary>
    public const float CoinDelay = 0.46666664f;

    /// <summary>By the number of remaining hits.</summary>
    [Bound] Sprite[] _grades;

    [Bound] WorldSprite _safe;
    [Bound] FlareController _flare;

    /// <summary>Positions from which the coins fly up.</summary>
    [Bound] Node[] _coins;

    Action<IReadOnlyList<(Vector2 Position, float Delay)>>? _updateCallback;

    /// <param name="updateCallback">Called at the end for all coins, with their positions and delays.</param>
    public void Init(int grade, Vector3 position, Action<IReadOnlyList<(Vector2 Position, float Delay)>> updateCallback)
    {
        _updateCallback = updateCallback;
        SetPosition(position);
        SetPicture(grade);
    }

    public void SetGrade(int grade, float delay) => ShowLater(grade, delay);

    /// <summary>Returns the time until the last coin has left.</summary>
    public float GetDestroyDelay() => CoinDelay;

    protected override void Show(int grade)
    {
        SetPicture(grade);
        Play(grade > 0 ? "hit" : "destroy");
        if (grade > 0) return;
        var coins = new (Vector2, float)[_coins.Length];
        for (int i = 0; i < coins.Length; i++)
            coins[i] = (Node.LocalPosition + Node.ToLocal(_coins[i].Position), CoinDelay * i / Math.Max(coins.Length - 1, 1));
        _updateCallback?.Invoke(coins);
    }

    void SetPicture(int grade)
    {
        if (grade > 0) _safe.Sprite = _grades[Math.Min(grade, _grades.Length) - 1];
        _flare.SetMask(grade > 0 ? _safe.Sprite : null);
    }
}
