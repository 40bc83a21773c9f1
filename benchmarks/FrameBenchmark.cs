namespace bench;
static class FrameBenchmark { public static void Run() { } }
