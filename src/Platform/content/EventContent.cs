using model.config;
using model.content;

namespace content;

/// <summary>The packs of an event.</summary>
/// <param name="Needed">Packs without which it cannot run.</param>
/// <param name="Packs">Packs to keep in memory, and the level from which they are downloaded.</param>
/// <param name="IsPaused">Whether it currently needs no memory.</param>
public sealed record EventContent(string Id, IReadOnlyList<ResourceGroup>? Needed, EventPacks? Packs, bool IsPaused = false)
{
    public IReadOnlyList<ResourceGroup> InMemory => Packs?.InMemoryPacks ?? [];
}
