using builder;

namespace tests;

/// <summary>A temporary folder with content to write and build.</summary>
sealed class Workshop : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("content").FullName;
    public string Content => Path.Combine(Folder, "content");
    public string Output => Path.Combine(Folder, "build", "content");
    public string Work => Path.Combine(Folder, "build", "cache");

    public Workshop() => Directory.CreateDirectory(Content);

    public string Write(string path, string text)
    {
        path = Path.Combine(Content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    /// <summary>Builds the content, and returns the errors with their positions in it.</summary>
    public string[] Build()
    {
        var build = new ContentBuild(Content, Output, Work);
        build.Run();
        return build.Report.Mistakes.Select(mistake => mistake.ToString().Replace(Content + "/", "")).ToArray();
    }

    /// <summary>Builds content without errors.</summary>
    public string BuildAll()
    {
        Assert.Equal([], Build());
        return Output;
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
