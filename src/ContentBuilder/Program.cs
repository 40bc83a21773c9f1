using System.Diagnostics;

namespace builder;

/// <summary>Compiles the files in <c>content</c> for the game. Must run in the project's folder.</summary>
static class Program
{
    const string Content = "content", Output = "build/content", Work = "build/cache";

    /// <summary>
    /// Without arguments it builds. "--sheet GROUP FILE.png [PART-OF-NAME]" also draws a group's sprites into one picture. "--boards [--no-captions]
    /// FILE.png LEVEL..." draws the boards of level files, with their first lines and goals or only their numbers. "--players FOLDER" builds what
    /// players get, which is everything except the testers' tools. "--offer FOLDER [NAME...]" prepares what the game's servers offer: the newest texts
    /// and packs, and an update with the records, documents and levels of these names. "--icon FILE" writes the game's icon for Windows (.ico) or macOS
    /// (.icns).
    /// </summary>
    static int Main(string[] arguments)
    {
        bool hasCaptions = arguments is not ["--boards", "--no-captions", ..];
        if (!hasCaptions) arguments = ["--boards", .. arguments[2..]];
        if (arguments is ["--boards", var picture, .. var levels])
        {
            BoardSheet.Save(Output, picture, levels, hasCaptions);
            return 0;
        }
        if (arguments is ["--players", var folder]) return Build(folder, isForPlayers: true);
        int result = Build(Output);
        if (result == 0 && arguments is ["--offer", var servers, .. var changed]) return LayOut(new Offer(Output, servers), changed);
        if (result == 0 && arguments is ["--icon", var icon])
            File.WriteAllBytes(icon, AppIcon.Wrap(File.ReadAllBytes(Path.Combine(Output, AppIcon.Name)), Path.GetExtension(icon)));
        if (result == 0 && arguments is ["--sheet", var group, var file, .. var names]) ContactSheet.Save(Output, group, file, string.Concat(names));
        return result;
    }

    static int LayOut(Offer offer, string[] changed)
    {
        offer.WriteContent();
        try
        {
            if (changed.Length > 0) Console.Error.WriteLine($"Update {offer.WriteUpdate(changed)} is ready for players");
            return 0;
        }
        catch (KeyNotFoundException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 2;
        }
    }

    static int Build(string output, bool isForPlayers = false)
    {
        if (!Directory.Exists(Content))
        {
            Console.Error.WriteLine($"There is no folder '{Content}' here: run this from the folder of the project.");
            return 2;
        }
        var time = Stopwatch.StartNew();
        var stamp = new Stamp(Path.Combine(Work, "stamp"), Content);
        if (!isForPlayers && stamp.IsCurrent && Files.AreWhole(output)) return 0;
        if (Packages.Install(Content) is { } problem)
        {
            Console.Error.WriteLine(problem);
            return 1;
        }
        var build = new ContentBuild(Content, output, Path.Combine(Work, "products")) { IsForPlayers = isForPlayers };
        build.Run();
        foreach (var mistake in build.Report.Mistakes) Console.Error.WriteLine(mistake);
        if (!build.Report.IsClean) return 1;
        if (!isForPlayers) stamp.Save();
        Console.Error.WriteLine($"Content built in {time.Elapsed.TotalSeconds:0.0} s");
        return 0;
    }
}
