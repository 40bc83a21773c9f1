using model.config;
using model.content;

namespace content;

/// <summary>The packs of an event.</summary>
/// <param name="Needed">Without them it does not run.</param>
/// <param name="Packs">What it holds in memory, and from which level on its packs are fetched.</param>
/// <param name="IsPaused">It needs no memory now.</param>
public sealed record EventContent(string Id, IReadOnlyList<ResourceGroup>? Needed, EventPacks? Packs, bool IsPaused = false)
{
    public IReadOnlyList<ResourceGroup> InMemory => Packs?.InMemoryPacks ?? [];
}
