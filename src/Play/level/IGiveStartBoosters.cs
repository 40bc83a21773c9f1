using model.content.boosters;

namespace level;

/// <summary>A feature that puts boosters on the next board, out of a chest.</summary>
public interface IGiveStartBoosters
{
    IEnumerable<TYPE> GetBoosters();
}
