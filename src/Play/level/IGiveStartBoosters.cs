using model.content.boosters;

namespace level;

/// <summary>A feature that adds boosters to the next board, from a chest.</summary>
public interface IGiveStartBoosters
{
    IEnumerable<TYPE> GetBoosters();
}
