using model.content;

namespace collectibles;

/// <summary>A card that the player is about to see.</summary>
/// <param name="IsDuplicated">He has it already: it becomes parts.</param>
public sealed record CollectibleMTCard(CollectibleModel Model, bool IsDuplicated);
