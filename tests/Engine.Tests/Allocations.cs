using engine;

namespace tests;

static class Allocations
{
    /// <summary>
    /// Bytes that two seconds of play allocate. The runtime itself does so now and then, hence the least of several tries; what
    /// the game needs shows every time.
    /// </summary>
    public static long Measure(Engine engine) => Enumerable.Range(0, 30).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 40; i++) engine.Step(0.05f);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
