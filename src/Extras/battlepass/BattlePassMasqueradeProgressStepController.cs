using System.Numerics;
using engine.tweens;

namespace battlepass;

/// <summary>A column of the masquerade's track. Its number is dark until the ribbon reaches it.</summary>
public sealed class BattlePassMasqueradeProgressStepController : BattlePassProgressStepController
{
    const float PunchTime = 0.4f;

    protected override bool LightsByItself => false;

    /// <param name="ribbon">End of the ribbon on the strip.</param>
    public void LightUpTo(float ribbon)
    {
        if (IsLit || Node.AnchoredPosition.X + Node.Size.X / 2 > ribbon) return;
        Reach();
        Star.Node.PunchScale(new Vector2(0.35f), PunchTime, vibrato: 2);
    }
}
