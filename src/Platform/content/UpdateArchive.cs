using System.IO.Compression;

namespace content;

/// <summary>The archive of an update: a ZIP file without folders.</summary>
sealed class UpdateArchive(string name, byte[] bytes)
{
    /// <summary>Limits for an update. All records, texts and levels of the game together are below them.</summary>
    const int MostBytes = 128 << 20, MostFiles = 10_000;

    static readonly char[] NotInNames = ['/', '\\', ':'];

    /// <summary>
    /// Unpacks everything into a new folder, and then replaces the old one. The archive is kept with its files, as a sign that they are complete.
    /// </summary>
    /// <exception cref="InvalidDataException">The archive would write outside the folder, or fill the disk.</exception>
    public void Unpack(string folder)
    {
        string aside = folder + ".new";
        if (Directory.Exists(aside)) Directory.Delete(aside, recursive: true);
        try
        {
            Directory.CreateDirectory(aside);
            using var archive = new ZipArchive(new MemoryStream(bytes));
            if (archive.Entries.Count > MostFiles) throw new InvalidDataException($"{name} holds {archive.Entries.Count} files");
            long room = MostBytes;
            foreach (var entry in archive.Entries)
            {
                if (entry.FullName.EndsWith('/')) continue;
                if (entry.FullName is "" or "." or ".." || entry.FullName.IndexOfAny(NotInNames) >= 0)
                    throw new InvalidDataException($"{name} holds '{entry.FullName}', which does not belong in an update");
                room -= Extract(entry, Path.Combine(aside, entry.FullName), room);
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

    /// <summary>Extracts a file. Counts the bytes itself, because the size stated in an archive may be wrong.</summary>
    long Extract(ZipArchiveEntry entry, string path, long room)
    {
        using var from = entry.Open();
        using var to = File.Create(path);
        byte[] buffer = new byte[1 << 16];
        for (int read; (read = from.Read(buffer)) > 0; to.Write(buffer, 0, read))
            if (to.Length + read > room) throw new InvalidDataException($"{name} unpacks to more than {MostBytes >> 20} MB");
        return to.Length;
    }
}
