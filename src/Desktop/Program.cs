namespace desktop;

static class Program
{
    static void Main() => Console.WriteLine("Quillmere");
}
