/*
 * Starts the backend for a data folder and a port, creating the folder if needed, and keeps
 * running until the server ends.
 */
using System.Globalization;
using model.config;

namespace backend;

static class Program
{
    static async Task<int> Main(string[] arguments)
    {
        // Parsing as ushort bounds the port to 0 to 65535, so 70000 ends here with exit code 2.
        if (arguments is not [var folder, var number] || !ushort.TryParse(number, CultureInfo.InvariantCulture, out ushort port))
        {
            Console.Error.WriteLine("Usage: quillmere-backend FOLDER PORT, for example ./serve 8080");
            return 2;
        }
        ModelLog.Written += static (_, text) => Console.Error.WriteLine(text);
        await using var server = new BackendServer(
            Directory.CreateDirectory(folder).FullName, port, testersKey: Environment.GetEnvironmentVariable("QUILLMERE_TESTERS_KEY"));
        Console.WriteLine($"Answering at {server.Address}");
        await server.WaitForEnd();
        return 0;
    }
}
