using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Packs all files of a folder but ".meta" files into one archive and back: the number of files, a record for each, then their
/// compressed blocks in the same order.
/// </summary>
public static partial class UPKFolder
{
    /// <summary>One file of an archive.</summary>
    public sealed class OneFileInfor
    {
        /// <summary>A record's size without its path.</summary>
        internal const int HeadSize = 4 * sizeof(int);

        public int id;

        /// <summary>Where the block begins, from the archive's start.</summary>
        public int startPos;

        public int size;

        /// <summary>The length of the path in bytes.</summary>
        public int pathLength;

        /// <summary>Below the packed folder, with "/" between folders and usually one in front.</summary>
        public string path = "";

        /// <summary>The block, while packing.</summary>
        public byte[]? data;
    }

    public static void PackFolder(string inpath, string outpath, ProgressDelegate? progress) =>
        PackFolder(inpath, new FileStream(outpath, FileMode.Create), progress);

    /// <summary>Packs into a stream and closes it.</summary>
    public static void PackFolder(string inpath, Stream outStream, ProgressDelegate? progress)
    {
        using (outStream)
        {
            var files = Compress(inpath, progress);
            Write(files, outStream, progress);
            outStream.Flush();
        }
    }

    /// <summary>Packs on a thread of its own, where the progress is reported too.</summary>
    public static void PackFolderAsync(string inpath, string outpath, ProgressDelegate? progress) =>
        StartThread(() => PackFolder(inpath, outpath, progress));

    public static void PackFolderAsync(string inpath, Stream outStream, ProgressDelegate? progress) =>
        StartThread(() => PackFolder(inpath, outStream, progress));

    private static void StartThread(Action work) =>
        new Thread(() => Guard.Run(work, "packing a folder")) { IsBackground = true, Name = "UPKFolder" }.Start();

    private static List<OneFileInfor> Compress(string inpath, ProgressDelegate? progress)
    {
        var root = Path.GetFullPath(inpath.Replace('\\', '/')).Replace('\\', '/');
        Log.Info("遍历文件夹 " + root);
        var found = Directory.GetFiles(root, "*", SearchOption.AllDirectories);
        Array.Sort(found, StringComparer.Ordinal);
        var files = new List<OneFileInfor>();
        for (var i = 0; i < found.Length; i++)
        {
            if (Path.GetExtension(found[i]) == ".meta")
                continue;
            using var input = File.OpenRead(found[i]);
            using var block = new MemoryStream();
            LZMAFile.Compress(input, block, null);
            progress?.Invoke(found.Length, i);
            var path = found[i].Replace('\\', '/')[root.Length..];
            files.Add(new OneFileInfor
            {
                id = files.Count,
                path = path,
                pathLength = Encoding.UTF8.GetByteCount(path),
                data = block.ToArray(),
                size = (int)block.Length,
            });
        }
        Log.Info("文件数量 : " + files.Count);
        Log.Info("文件总大小 : " + files.Sum(f => (long)f.size));
        return files;
    }

    private static void Write(List<OneFileInfor> files, Stream output, ProgressDelegate? progress)
    {
        Vl02ToModHandler.WriteInt32(output, files.Count);
        var start = sizeof(int) + files.Sum(f => OneFileInfor.HeadSize + f.pathLength);
        foreach (var file in files)
        {
            file.startPos = start;
            start = checked(start + file.size);
            Vl02ToModHandler.WriteInt32(output, file.id);
            Vl02ToModHandler.WriteInt32(output, file.startPos);
            Vl02ToModHandler.WriteInt32(output, file.size);
            Vl02ToModHandler.WriteString(output, file.path);
        }
        var total = files.Sum(f => (long)f.size);
        long written = 0;
        foreach (var file in files)
        {
            output.Write(file.data);
            written += file.size;
            progress?.Invoke(total, written);
        }
    }
}
