using System.Numerics;
using engine.draw;
using engine.particles;
using engine.scene;

namespace match3.view;

/// <summary>A fridge that thaws with every hit and finally gives away its two bottles.</summary>
public sealed class FridgeViewController : ObstacleViewController<int>
{
    const float BottleDelay1 = 0, BottleDelay2 = 0.06666667f;

    /// <summary>Frost on the glass, by the number of remaining hits but the last.</summary>
    [Bound] Sprite[] _frosts;

    [Bound] WorldSprite _frost;
    [Bound] Node[] _bottles;
    [Bound] ParticleSystem _mist;

    Action<Vector2, float, int>? _updateCallback;
    int _grade, _index;

    /// <param name="updateCallback">Called at the end for both bottles, with their positions and delays, and the cell of the fridge.</param>
    public void Init(int grade, Vector3 position, int index, Action<Vector2, float, int> updateCallback)
    {
        (_index, _updateCallback) = (index, updateCallback);
        SetPosition(position);
        SetPicture(grade);
    }

    public void SetGrade(int grade, float delay) => ShowLater(grade, delay);

    public override void ShowTapAnimation()
    {
        base.ShowTapAnimation();
        if (_grade > 1) _mist.Play();
    }

    protected override void Show(int grade)
    {
        SetPicture(grade);
        _mist.Play();
        Play(grade > 0 ? "hit" : "destroy");
        if (grade > 0) return;
        TakeBottle(0, BottleDelay1);
        TakeBottle(1, BottleDelay2);
    }

    void SetPicture(int grade)
    {
        _grade = grade;
        _frost.Show(grade > 1 ? _frosts[Math.Min(grade - 1, _frosts.Length) - 1] : null);
    }

    void TakeBottle(int number, float delay)
    {
        _updateCallback?.Invoke(Node.LocalPosition + Node.ToLocal(_bottles[number].Position), delay, _index);
        _bottles[number].ActiveSelf = false;
    }
}
