/*
 * Turns the authored files into the game's files in two phases. Run first reads and checks
 * everything, collecting group contents in _groups and mistakes in Report, and stops there if any
 * were found. Then it paints all sprites into the cache, writes the groups from it, and finishes
 * each output folder with a catalogue. Groups that are downloaded later are also copied to a
 * second folder with its own catalogue.
 */
using System.Collections.Concurrent;
using System.Xml.Linq;
using builder.fonts;
using builder.painting;
using builder.sounds;
using builder.sprites;
using engine.content;
using model.config;

namespace builder;

/// <summary>Builds everything in the folder <c>content</c>. Nothing is written if there are mistakes.</summary>
public sealed class ContentBuild
{
    /// <summary>For sounds and letters. Limited, because a long piece of music takes 350 MB while it is made.</summary>
    internal static readonly ParallelOptions Threads = new() { MaxDegreeOfParallelism = Math.Min(3, Environment.ProcessorCount) };

    /// <summary>For pictures. Limited, because other programs may be running.</summary>
    internal static readonly ParallelOptions Painters = new() { MaxDegreeOfParallelism = Math.Min(8, Environment.ProcessorCount) };

    /// <summary>All pixels of a group are in memory while it is written, so there must not be many.</summary>
    static readonly ParallelOptions GroupsAtOnce = new() { MaxDegreeOfParallelism = 2 };

    /// <summary>Size in the cache of a picture without any pixels.</summary>
    static readonly long EmptySize = new SpritePixels(0, 0, 0, 0, []).Pack().Length;

    readonly string _content, _output, _host;
    readonly Cache _cache;
    readonly PictureSet _pictures;
    readonly SpritePainter _painter;
    /// <summary>
    /// Filled by GroupOf on the thread of Run. The parallel steps only read it, so it needs no
    /// lock.
    /// </summary>
    readonly SortedDictionary<string, GroupDraft> _groups = new(StringComparer.Ordinal);

    /// <summary>Every place where a view names a text.</summary>
    readonly List<(string Term, string File, int Line)> _terms = [];

    /// <summary>
    /// Stays null if there is no recipe for the icon or it cannot be read. It is in no group, so
    /// PaintSprites does not cover it and Run paints it separately.
    /// </summary>
    SpriteRecipe? _icon;

    public ContentBuild(string content, string output, string cache)
    {
        _content = content;
        _output = output;
        _host = output + RemoteContent.HostEnding;
        _cache = new Cache(cache);
        _pictures = new PictureSet(Path.Combine(content, Packages.Folder), _cache);
        _painter = new SpritePainter(_pictures);
    }

    public Report Report { get; } = new();

    /// <summary>Whether to leave out what only testers need.</summary>
    public bool IsForPlayers { get; init; }

    /// <summary>
    /// Walks the groups anew at each use, so it is complete only after ReadRecipes.
    /// </summary>
    IEnumerable<SpriteRecipe> Recipes => _groups.Values.SelectMany(static group => group.Recipes).SelectMany(static file => file.Sprites);

    /// <summary>
    /// The order matters: the views supply the terms that TextStep receives, and the sounds must be
    /// read before their table is written. Both checks of the report come before the first write to
    /// the output folders; the second one catches sprites that turn out empty when painted.
    /// </summary>
    public void Run()
    {
        ReadViews();
        ReadRecipes();
        ScriptStep.Check(_content, Recipes, Report);
        var singles = new SingleFiles(_content, Report);
        var configs = GroupOf(nameof(ResourceGroup.configs)).Content;
        new RecordStep(Path.Combine(_content, "records"), Report).Run(configs);
        new TextStep(Path.Combine(_content, "texts"), Report).Run(configs, _terms);
        var sounds = new SoundStep(Path.Combine(_content, "sounds"), _cache, Report);
        sounds.Read();
        singles.Add(SoundEventsData.AssetName, sounds.WriteTable());
        new FontStep(_content, _cache, Report).Run(GroupOf(nameof(ResourceGroup.fonts)));
        var remote = new RemoteGroups(Path.Combine(_content, "remote-groups.txt"), Report);
        if (!Report.IsClean) return;

        PaintSprites();
        if (_icon != null) singles.Add(AppIcon.Name, AppIcon.ToPng(Paint(_icon)));
        if (!Report.IsClean) return;
        var groups = WriteGroups();
        // Music takes as much memory as pictures, so theirs must be free by then.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Groups, single files and clips are on disk before the catalogue that lists them. The
        // host folder comes second, because CopyToHost reads the files from the output folder.
        Write(_output, new CatalogueFile { Groups = groups, Singles = singles.Write(_output), Clips = sounds.Write(_output) });
        Write(_host, new CatalogueFile { Groups = [.. groups.Where(group => remote.Matches(group.Name)).Select(CopyToHost)] });
        _cache.RemoveUnused();
    }

    /// <summary>
    /// Groups finish in any order, so the entries are sorted by name to give the same catalogue
    /// each time.
    /// </summary>
    List<GroupEntry> WriteGroups()
    {
        var entries = new ConcurrentBag<GroupEntry>();
        Parallel.ForEach(_groups.Where(group => !(IsForPlayers && group.Key == nameof(ResourceGroup.cheat))), GroupsAtOnce, group =>
        {
            entries.Add(new GroupWriter(_output, group.Key, group.Value, _cache).Write(Paint));
            // Without this, the pixels of many groups would stay in memory.
            GC.Collect();
        });
        return [.. entries.OrderBy(static entry => entry.Name, StringComparer.Ordinal)];
    }

    GroupEntry CopyToHost(GroupEntry group)
    {
        foreach (var file in group.Files) Files.Write(_host, file.Path, File.ReadAllBytes(Path.Combine(_output, file.Path)));
        return group;
    }

    /// <summary>
    /// Old files go only after the new catalogue is in place. An interruption in between leaves
    /// superfluous files, but no catalogue that names deleted ones.
    /// </summary>
    static void Write(string folder, CatalogueFile catalogue)
    {
        Files.Write(folder, CatalogueFile.Name, catalogue.Write());
        RemoveOld(folder, catalogue);
    }

    /// <summary>
    /// Asking for a group creates it, and each group in the dictionary gets written. Use
    /// TryGetValue where a missing group should stay missing.
    /// </summary>
    GroupDraft GroupOf(string name)
    {
        if (!_groups.TryGetValue(name, out var group)) _groups.Add(name, group = new GroupDraft());
        return group;
    }

    /// <summary>A view belongs to the group that its outermost folder is named after, otherwise to the common one.</summary>
    void ReadViews()
    {
        string folder = Path.Combine(_content, "views");
        foreach (string file in List(folder, "*.xml"))
        {
            // For "views/cheat/menu.xml" this is "cheat". For a file directly in "views" it is the
            // file's own name, which is no group, so the view goes to gui.
            string outermost = Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar)[0];
            string group = Enum.IsDefined(typeof(ResourceGroup), outermost) ? outermost : nameof(ResourceGroup.gui);
            if (Xml.Load(file, Report) is not { } view) continue;
            GroupOf(group).Views.Add(Path.GetFileNameWithoutExtension(file));
            // Only the part after the last dot counts, so both "term" and "title.term" name a
            // text.
            _terms.AddRange(view.DescendantsAndSelf().Attributes()
                .Where(static attribute => attribute.Name.LocalName.Split('.')[^1] == "term").Select(term => (term.Value, file, term.Line)));
        }
    }

    void ReadRecipes()
    {
        string folder = Path.Combine(_content, "sprites");
        var palette = Palette.Read(Path.Combine(_content, "styles"), Report);
        var shapes = Shapes.Read(folder, Report);
        string icon = Path.Combine(_content, AppIcon.Recipe);
        // Comes before the check for the folder, so the icon does not depend on there being any
        // sprites.
        if (File.Exists(icon)) _icon = RecipeReader.Read(icon, palette, shapes, _pictures, Report)?.Sprites[0];
        if (!Directory.Exists(folder)) return;
        foreach (string groupFolder in Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal))
        {
            string group = Path.GetFileName(groupFolder);
            // Recipes in such a folder are still read, so that their mistakes show in the same
            // run. The group this creates is not written, because the report is no longer clean.
            if (!Enum.IsDefined(typeof(ResourceGroup), group))
                Report.Add(groupFolder, 0, "there is no content group with the name of this folder; see ResourceGroup");
            foreach (string file in List(groupFolder, "*.xml"))
                if (RecipeReader.Read(file, palette, shapes, _pictures, Report) is { } recipes) GroupOf(group).Recipes.Add(recipes);
            if (_groups.TryGetValue(group, out var draft)) CheckNames(draft);
        }
    }

    void CheckNames(GroupDraft group)
    {
        var known = new Dictionary<string, SpriteRecipe>();
        foreach (var file in group.Recipes)
        {
            // A closed file starts with no known names, so its sprites may repeat names from
            // earlier files of the group.
            if (file.IsClosed) known = new Dictionary<string, SpriteRecipe>();
            foreach (var sprite in file.Sprites)
                if (!known.TryAdd(sprite.Name, sprite))
                    Report.Add(sprite.File, sprite.Line, $"there is already a sprite '{sprite.Name}' in {known[sprite.Name].File}:{known[sprite.Name].Line}");
        }
    }

    /// <summary>Draws what the cache lacks. Together, all pixels would take more memory than a small computer has.</summary>
    void PaintSprites() =>
        // Largest first, to keep all threads busy to the end.
        Parallel.ForEach(Recipes.OrderByDescending(static recipe => recipe.Size.X * recipe.Size.Y), Painters, recipe =>
        {
            // The type and ingredients must be the same as in Paint, which otherwise would not
            // find the result and would draw it again. Comparing sizes finds empty pictures
            // without unpacking them, even when they were already stored.
            if (_cache.Prepare(typeof(SpritePainter), recipe.Ingredients, () => _painter.Paint(recipe).Pack()) == EmptySize)
                Report.Add(recipe.File, recipe.Line, $"'{recipe.Name}' is empty: nothing of it lies within its size");
        });

    /// <summary>
    /// Normally only reads what PaintSprites stored, but draws the picture if the cache has lost
    /// it. GroupWriter calls this from several threads.
    /// </summary>
    SpritePixels Paint(SpriteRecipe recipe) =>
        SpritePixels.Unpack(_cache.Get(typeof(SpritePainter), recipe.Ingredients, () => _painter.Paint(recipe).Pack()));

    /// <summary>
    /// Deletes everything the catalogue does not list, including temporary files of interrupted
    /// builds, so the folder must hold nothing else. The catalogue does not list itself and is
    /// added by hand. Its paths use '/', hence the replacement on Windows.
    /// </summary>
    static void RemoveOld(string folder, CatalogueFile catalogue)
    {
        var wanted = catalogue.Files.Select(static file => file.Path).Append(CatalogueFile.Name).ToHashSet();
        foreach (string file in List(folder, "*"))
            if (!wanted.Contains(Path.GetRelativePath(folder, file).Replace('\\', '/'))) File.Delete(file);
    }

    /// <summary>
    /// Sorting makes the result independent of the file system. It also reads the whole list before
    /// returning the first file, so RemoveOld can delete while it loops.
    /// </summary>
    static IEnumerable<string> List(string folder, string pattern) => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : [];
}
