namespace backend;

static class Program
{
    static async Task<int> Main(string[] arguments)
    {
        if (arguments.Length > 1)
        {
            Console.Error.WriteLine("Usage: quillmere-backend [ADDRESS], for example http://127.0.0.1:8080");
            return 2;
        }
        await using var server = await BackendServer.Start(arguments.FirstOrDefault("http://127.0.0.1:8080"));
        Console.WriteLine($"Answering at {server.Address}");
        await server.WaitForEnd();
        return 0;
    }
}
