/*
 * Reads the real content folder once and offers its names as sets, together with the compiled
 * configuration. The private constructor does all the work in a fixed order, and tests reach the
 * result through Shared. Static methods find and compile single levels and records on demand.
 * Mistakes in the records surface as exceptions while Shared is created.
 */
using builder;
using builder.sprites;
using match3.model;
using model.config;
using model.content;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace tests.records;

/// <summary>The names in the game's own content, and its configuration as the game reads it.</summary>
sealed class GameContent
{
    /// <summary>
    /// Must stay above Shared. Static fields are initialized in the order of the text, and the
    /// constructor run by Shared needs this path.
    /// </summary>
    static readonly string Folder = Path.Combine(Project.Folder, "content");

    /// <summary>
    /// The order matters: packages come before the sprites that use their pictures, Levels before
    /// MainLevels, and Configuration before MiniGames.
    /// </summary>
    GameContent()
    {
        Assert.Null(Packages.Install(Folder));
        // The list fixes the groups, but the sprites within each are read only when Pictures goes
        // through them.
        var recipes = ReadRecipes().ToList();
        Pictures = [.. recipes.SelectMany(static group => group.Sprites)];
        Views = [.. List("views", "*.xml").Select(static file => Path.GetFileNameWithoutExtension(file))];
        Levels = [.. List("levels", "*.level").Select(static file => Path.GetFileNameWithoutExtension(file))];
        // Counts up from 1 and stops at the first number without a level. With the levels 1, 2 and
        // 4 the series has two.
        MainLevels = [.. Enumerable.Range(1, int.MaxValue).Select(static number => $"{number}").TakeWhile(Levels.Contains).Select(ReadLevel)];
        // A group is a folder of sprites or a folder directly below the views.
        Groups =
        [
            .. recipes.Select(static group => group.Name),
            .. Directory.EnumerateDirectories(Path.Combine(Folder, "views")).Select(static folder => Path.GetFileName(folder)),
        ];
        // English is enough, because it is the first language and decides which texts exist.
        Texts = [.. List("texts/en", "*.json").SelectMany(static file => JObject.Parse(File.ReadAllText(file)).Properties()).Select(static text => text.Name)];
        Animations = [.. ReadSkeletons("animation")];
        Skins = [.. ReadSkeletons("skin")];
        Configuration = RecordCodec.Read<SystemModel>(Compile(ConfigAsset.Root));
        // The root record comes first, and then each asset puts its own part into it.
        foreach (var asset in ConfigAsset.All) asset.Fill(Configuration, RecordCodec.Read(asset.RecordType, Compile(asset.Name)));
        // Single fails if a configuration is missing or if two folders contain the same file name.
        MiniGames = Configuration.MiniGamesModel.MiniGames.ToDictionary(static game => game.Id,
            static game => MiniGamesHelper.GetModelFromConfig(File.ReadAllText(List("minigames", $"{game.ConfigName}.json").Single()), game.Type)!);
    }

    /// <summary>Shared by tests of the same collection, because reading everything takes seconds.</summary>
    public static GameContent Shared { get; } = new();

    public SystemModel Configuration { get; }
    public HashSet<string> Pictures { get; }
    public HashSet<string> Views { get; }
    public HashSet<string> Levels { get; }

    /// <summary>The levels of the main series, in order.</summary>
    public IReadOnlyList<LevelData> MainLevels { get; }

    /// <summary>The animations of all characters.</summary>
    public HashSet<string> Animations { get; }

    /// <summary>The skins of all characters.</summary>
    public HashSet<string> Skins { get; }

    /// <summary>The configurations of the games between levels, by id.</summary>
    public IReadOnlyDictionary<string, MiniGameModelBase> MiniGames { get; }

    public HashSet<string> Groups { get; }
    public HashSet<string> Texts { get; }

    /// <summary>Episodes without their own levels use those of their event: 3_letter for 3_letter_ferry.</summary>
    public string FindEventLevel(string name)
    {
        while (!Levels.Contains(name) && name.LastIndexOf('_') is var end && name.IndexOf('_') < end) name = name[..end];
        // The loop cuts off the last part only while there are two underscores or more. A name
        // that is still unknown is returned all the same, and ReadLevel then fails because it
        // finds no file.
        return name;
    }

    public static LevelData ReadLevel(string name) => LevelFile.Read(CompileLevel(name), name);

    /// <summary>
    /// Levels may lie in any subfolder, so their file names must be unique across all of them.
    /// </summary>
    public static string CompileLevel(string name) => LevelText.Compile(File.ReadAllText(List("levels", $"{name}.level").Single())).json;

    public static string ReadRecord(string name) => File.ReadAllText(Path.Combine(Folder, "records", name + ".json"));

    /// <summary>
    /// Adds the name of the record to JSON errors, which would not tell by themselves which file is
    /// meant.
    /// </summary>
    static byte[] Compile(string name)
    {
        try
        {
            return AuthoredRecord.Compile(name, ReadRecord(name));
        }
        catch (JsonException failure)
        {
            throw new InvalidDataException($"{name}.json: {failure.Message}", failure);
        }
    }

    static IEnumerable<(string Name, IEnumerable<string> Sprites)> ReadRecipes()
    {
        var report = new Report();
        string sprites = Path.Combine(Folder, "sprites");
        var palette = Palette.Read(Path.Combine(Folder, "styles"), report);
        var shapes = Shapes.Read(sprites, report);
        // This cache lies in the build folder of the project and not in a temporary one, so later
        // runs can use it again.
        var pictures = new PictureSet(Path.Combine(Folder, Packages.Folder), new Cache(Path.Combine(Project.Folder, "build/cache/products")));
        // Reads only files directly in the folder of the group. A file that cannot be read adds no
        // sprites.
        return Directory.EnumerateDirectories(sprites).Select(folder => (Path.GetFileName(folder), Directory.EnumerateFiles(folder, "*.xml")
            .SelectMany(file => RecipeReader.Read(file, palette, shapes, pictures, report)?.Sprites ?? []).Select(static sprite => sprite.Name)));
    }

    /// <summary>
    /// The first word of a line tells its kind and the second its name, so a line such as "skin
    /// winter" gives "winter".
    /// </summary>
    static IEnumerable<string> ReadSkeletons(string kind) => List("skeletons", "*.skeleton").SelectMany(File.ReadLines)
        .Select(static line => line.Split(' ')).Where(words => words[0] == kind).Select(static words => words[1]);

    /// <summary>
    /// Searches all subfolders and returns full paths.
    /// </summary>
    public static IEnumerable<string> List(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(Folder, folder), pattern, SearchOption.AllDirectories);
}
