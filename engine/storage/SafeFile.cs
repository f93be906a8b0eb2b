namespace Engine;

/// <summary>Writes files so that a stop at any moment leaves the old content or the new one, never a cut one.</summary>
public static class SafeFile
{
    public static void WriteAllBytes(string path, ReadOnlySpan<byte> bytes)
    {
        var temporary = path + ".bk";
        try
        {
            using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            Drop(temporary);
            throw;
        }
    }

    /// <summary>Copies a file over another one; what is written until then lies beside it, or where the caller wants it.</summary>
    public static void Copy(string source, string path, string? temporary = null)
    {
        temporary ??= path + ".bk";
        try
        {
            using (var from = File.OpenRead(source))
            using (var to = File.Create(temporary))
            {
                from.CopyTo(to);
                to.Flush(flushToDisk: true);
            }
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            Drop(temporary);
            throw;
        }
    }

    public static void WriteAllText(string path, string text) => WriteAllBytes(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Whether an error means that the disk has no room left.</summary>
    public static bool IsDiskFull(Exception fault) => fault is IOException { HResult: unchecked((int)0x80070070) or 28 }; // ERROR_DISK_FULL, ENOSPC

    /// <summary>Bytes that are free where a folder lies; any number where nobody tells.</summary>
    public static long FreeSpace(string folder)
    {
        try
        {
            var full = Path.GetFullPath(folder);
            return new DriveInfo(OperatingSystem.IsWindows() ? Path.GetPathRoot(full)! : full).AvailableFreeSpace;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return long.MaxValue;
        }
    }

    /// <summary>The way from a folder to what lies in it ("." to itself), however both are written; null to what lies elsewhere.</summary>
    public static string? Way(string folder, string path)
    {
        var way = Path.GetRelativePath(folder, path).Replace('\\', '/');
        return Path.IsPathRooted(way) || way == ".." || way.StartsWith("../", StringComparison.Ordinal) ? null : way;
    }

    /// <summary>
    /// The full path of a name from outside (a table, an archive, a setting) below a folder, or null where the name would
    /// lead out of it.
    /// </summary>
    public static string? Inside(string folder, string name)
    {
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        name = name.Replace('\\', '/');
        if (name.Contains('\0') || Path.IsPathRooted(name) || name.Contains(':'))
            return null;
        var full = Path.GetFullPath(Path.Combine(root, name));
        return full.StartsWith(root, StringComparison.Ordinal) ? full : null;
    }

    /// <summary>Half a file would only take the room that is missing.</summary>
    private static void Drop(string temporary)
    {
        if (File.Exists(temporary))
            Guard.Run(() => File.Delete(temporary), temporary);
    }
}
