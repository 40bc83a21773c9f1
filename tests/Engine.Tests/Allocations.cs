using engine;

namespace tests;

static class Allocations
{
    /// <summary>
    /// Returns the bytes that are allocated in two seconds of play. Takes the minimum of several tries, because the runtime sometimes allocates too.
    /// </summary>
    public static long Measure(Engine engine) => Enumerable.Range(0, 30).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 40; i++) engine.Step(0.05f);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
