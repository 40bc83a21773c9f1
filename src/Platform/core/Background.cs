using engine;

namespace core;

/// <summary>Keeps slow work, such as writing to the disk, off the main thread.</summary>
public static class Background
{
    /// <summary>In staged play, the work is done before this returns: results must arrive in the same frame in every run.</summary>
    public static Task<T> Run<T>(Func<T> work) => Engine.Current.IsStaged ? Task.FromResult(work()) : Task.Run(work);
}
