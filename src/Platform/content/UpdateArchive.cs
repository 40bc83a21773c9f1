using System.IO.Compression;

namespace content;

/// <summary>The archive of an update: a ZIP file without folders.</summary>
sealed class UpdateArchive(string name, byte[] bytes)
{
    static readonly char[] NotInNames = ['/', '\\', ':'];

    /// <summary>
    /// Unpacks everything into a new folder, and then replaces the old one. The archive is kept with its files, as a sign that they are complete.
    /// </summary>
    /// <exception cref="InvalidDataException">The archive would write outside the folder.</exception>
    public void Unpack(string folder)
    {
        string aside = folder + ".new";
        if (Directory.Exists(aside)) Directory.Delete(aside, recursive: true);
        try
        {
            Directory.CreateDirectory(aside);
            using var archive = new ZipArchive(new MemoryStream(bytes));
            foreach (var entry in archive.Entries)
            {
                if (entry.FullName.EndsWith('/')) continue;
                if (entry.FullName is "" or "." or ".." || entry.FullName.IndexOfAny(NotInNames) >= 0)
                    throw new InvalidDataException($"{name} holds '{entry.FullName}', which does not belong into an update");
                entry.ExtractToFile(Path.Combine(aside, entry.FullName), overwrite: true);
            }
            File.WriteAllBytes(Path.Combine(aside, name), bytes);
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            Directory.Move(aside, folder);
        }
        finally
        {
            if (Directory.Exists(aside)) Directory.Delete(aside, recursive: true);
        }
    }
}
