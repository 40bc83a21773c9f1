using engine.tweens;

namespace sales;

/// <summary>A pack of stamps. Its window moves the whole card, so its parts have no animations of their own.</summary>
public sealed class BattlePassProductSalePresenter : ProductSalePresenter
{
    public override Sequence GetOpenSequence() => new();

    public override void StartFlares() { }
}
