namespace backend;

static class Program
{
    static void Main() => Console.WriteLine("Quillmere");
}
