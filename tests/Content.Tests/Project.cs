/*
 * Finds the root by walking up from the test binaries until a folder contains the solution file.
 */
namespace tests;

static class Project
{
    /// <summary>The root folder of the project.</summary>
    public static string Folder { get; } = Find(new DirectoryInfo(AppContext.BaseDirectory));

    static string Find(DirectoryInfo folder) => File.Exists(Path.Combine(folder.FullName, "Quillmere.slnx")) ? folder.FullName : Find(folder.Parent!);
}
