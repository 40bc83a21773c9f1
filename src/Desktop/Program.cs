using core;
using engine;
using views.resources;

namespace desktop;

static class Program
{
    static int Main(string[] arguments)
    {
        try
        {
            var options = Options.Parse(arguments);
            using var engine = new Engine();
            engine.Application.Arguments = options.Rest;
            engine.Preferences = new Preferences(Path.Combine(engine.Application.DataFolder, "preferences.json"));
            using var window = new Window(engine, options);
            CoreApplication.Start(engine, new BuiltContent("content")).Play();
            window.Run();
            return 0;
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 2;
        }
    }
}
