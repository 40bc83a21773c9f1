using model.content;

namespace collectibles;

/// <summary>A card that is about to be revealed.</summary>
/// <param name="IsDuplicated">Whether the player already has it, so that it turns into parts.</param>
public sealed record CollectibleMTCard(CollectibleModel Model, bool IsDuplicated);
