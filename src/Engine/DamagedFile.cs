namespace engine;

public static class DamagedFile
{
    /// <summary>Makes room for a new file. The old one stays beside it for whoever can still make something of it.</summary>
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
