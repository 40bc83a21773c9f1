using engine.scene;

namespace battlepass;

/// <summary>Divides its bar into one part for each medal of the next step.</summary>
public sealed class BattlePassEventIconControllerOld : BattlePassEventIconController
{
    /// <summary>The lines between the parts, as many as the most expensive step needs.</summary>
    [Bound] List<Node> _dividers;
    int _parts;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Pass.Model is not { steps: var steps }) return;
        int cost = steps.ElementAtOrDefault(Pass.Data.passedStep + 1)?.Cost ?? 1;
        if (cost == _parts) return;
        _parts = cost;
        foreach (var (i, divider) in _dividers.Index())
        {
            divider.ActiveSelf = i + 1 < cost;
            divider.AnchorMin = divider.AnchorMax = new((i + 1f) / cost, 0.5f);
        }
    }
}
