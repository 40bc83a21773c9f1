namespace collectibles;

/// <param name="CollectiblesToShow">In the order in which they are revealed.</param>
public sealed record CollectiblesMTParams(IReadOnlyList<CollectibleMTCard> CollectiblesToShow);
