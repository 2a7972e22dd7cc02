using System.IO.Compression;
using SkiaSharp;

namespace Stage;

/// <summary>A place that files of a bundle are read from, by their path in it.</summary>
public abstract class Shelf : IDisposable
{
    public abstract string Name { get; }

    /// <summary>The file's bytes, or null when it is not here. May be called from any thread.</summary>
    public abstract byte[]? Read(string path);

    /// <summary>A big file of which little is ever looked at, such as a font. Where that can be done, it stays on the disk.</summary>
    internal virtual SKData? Map(string path) => Read(path) is { } bytes ? SKData.CreateCopy(bytes) : null;

    /// <summary>All paths in the bundle, in a stable order.</summary>
    public abstract IReadOnlyList<string> Paths { get; }

    /// <summary>Reads all that a packed bundle holds, and raises when that is not what was packed.</summary>
    public virtual void Check()
    {
    }

    public static Shelf Folder(string folder) => new FolderShelf(folder);

    public static Shelf Zip(string file) => new ZipShelf(Path.GetFileNameWithoutExtension(file), File.OpenRead(file));

    /// <summary>A packed bundle that lies in memory.</summary>
    public static Shelf Zip(string name, byte[] bytes) => new ZipShelf(name, new MemoryStream(bytes));

    public virtual void Dispose()
    {
    }

    private sealed class FolderShelf(string folder) : Shelf
    {
        private readonly string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;

        public override string Name => Path.GetFileName(Path.TrimEndingDirectorySeparator(root));

        public override IReadOnlyList<string> Paths =>
            [.. Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
                .Select(file => file[root.Length..].Replace('\\', '/')).Order(StringComparer.Ordinal)];

        public override byte[]? Read(string path)
        {
            var file = Path.GetFullPath(Path.Combine(root, path));
            return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? File.ReadAllBytes(file) : null;
        }
    }

    private sealed class ZipShelf(string name, Stream packed) : Shelf
    {
        private readonly ZipArchive archive = Open(packed);
        private bool closed;

        public override string Name => name;

        public override IReadOnlyList<string> Paths => [.. archive.Entries.Select(entry => entry.FullName)];

        public override byte[]? Read(string path)
        {
            lock (archive)
            {
                if (closed || archive.GetEntry(path) is not { } entry)
                    return null;
                var bytes = new byte[entry.Length];
                using var stream = entry.Open();
                stream.ReadExactly(bytes);
                return bytes;
            }
        }

        /// <summary>The workshop notes the edition in the archive's comment.</summary>
        public override void Check()
        {
            var edition = Edition.Of(Paths.Select(path => KeyValuePair.Create(path, Read(path)!)));
            if (int.TryParse(archive.Comment, out var packed) && packed != edition)
                throw new InvalidDataException($"it was packed as {packed} and is {edition}");
        }

        internal override SKData? Map(string path)
        {
            lock (archive)
            {
                if (closed || packed is not FileStream file || archive.GetEntry(path) is not { Length: > 0 } entry
                    || entry.CompressedLength != entry.Length)
                    return base.Map(path);
                // the archive does not say where an entry lies, but reading its first byte leads there
                using var stream = entry.Open();
                stream.ReadByte();
                using var whole = SKData.Create(file.Name);
                return whole.Subset((ulong)file.Position - 1, (ulong)entry.Length);
            }
        }

        public override void Dispose()
        {
            lock (archive)
            {
                closed = true;
                archive.Dispose();
            }
        }

        private static ZipArchive Open(Stream packed)
        {
            try
            {
                return new ZipArchive(packed);
            }
            catch
            {
                packed.Dispose();
                throw;
            }
        }
    }
}
