namespace collectibles;

/// <param name="CollectiblesToShow">In the order in which they turn over.</param>
public sealed record CollectiblesMTParams(IReadOnlyList<CollectibleMTCard> CollectiblesToShow);
