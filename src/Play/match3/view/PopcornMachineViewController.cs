using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;

namespace match3.view;

/// <summary>A machine that collects bags of popcorn, and bursts when it is full.</summary>
public sealed class PopcornMachineViewController : ObstacleViewController<(int Bags, int Grade)>
{
    /// <summary>The corn in the machine, from little to full.</summary>
    [Bound] Sprite[] _corn;

    [Bound] WorldSprite _content;
    [Bound] Label _counter;
    [Bound] Node _check;

    /// <summary>Lit while the machine accepts bags.</summary>
    [Bound] Node _lamp;

    public void Init(int bags, Vector3 position, bool isTarget)
    {
        SetPosition(position);
        SetTargetStatus(isTarget);
        SetBags(bags);
        _content.Show(null);
    }

    /// <summary>Shows the number of bags. The last bag takes precedence over waiting updates.</summary>
    public void UpdateView(int bags, int grade, float delay)
    {
        if (bags == 0) DropUpdates();
        ShowLater((bags, grade), delay);
    }

    public void SetTargetStatus(bool isTarget) => _lamp.ActiveSelf = isTarget;

    public void PlayDestroyAnimation() => Play("destroy");

    protected override void Show((int Bags, int Grade) value)
    {
        SetBags(value.Bags);
        _content.Show(_corn[Math.Clamp(value.Grade, 1, _corn.Length) - 1]);
        Play(value.Bags > 0 ? "hit" : "full");
    }

    void SetBags(int bags)
    {
        _counter.Text = bags.ToString(CultureInfo.InvariantCulture);
        _counter.Node.ActiveSelf = bags > 0;
        _check.ActiveSelf = bags == 0;
    }
}
