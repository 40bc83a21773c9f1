/*
 * Filters the levels 0 to 21 with CheckConditions: after the last listed level, 12, a step of 4
 * adds 16 and 20, and a step of 0 adds none.
 */
using model.content;

namespace tests.content;

/// <summary>Rules for repeated levels.</summary>
public sealed class RepeatableLevelTests
{
    [Theory]
    [InlineData(4, new[] { 5, 12, 16, 20 })]
    [InlineData(0, new[] { 5, 12 })]
    public void Beyond_the_last_listed_level_they_repeat(int step, int[] expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 22).Where(new RepeatableLevelLogic { SpecificLevels = [5, 12], ValueForRepeats = step }.CheckConditions));
}
