namespace engine;

public static class DamagedFile
{
    /// <summary>Renames a damaged file to `FILE.damaged`, so that a new one can be written and the old one can still be examined.</summary>
    public static void KeepAside(string file, Exception damage)
    {
        Log.Failure(damage, $"{file} is damaged and is kept as {file}.damaged");
        try
        {
            File.Move(file, file + ".damaged", overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Moving {file}");
        }
    }
}
