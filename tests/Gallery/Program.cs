namespace gallery;

static class Program
{
    static void Main() => Console.WriteLine("Gallery");
}
