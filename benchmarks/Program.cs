namespace bench;

static class Program
{
    static void Main() => Console.WriteLine("Bench");
}
