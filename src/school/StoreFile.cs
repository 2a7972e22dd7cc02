using Microsoft.Data.Sqlite;

namespace School;

/// <summary>The store on the disk: its file, which only its user may read, and the last good copy beside it.</summary>
sealed class StoreFile(string path, Action<string> log)
{
    private const UnixFileMode ItsUserAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    private static readonly string[] Endings = ["", "-wal", "-shm"];

    /// <summary>The store was taken from its copy, and what has happened since is not made up for yet.</summary>
    public bool IsBehind => File.Exists(BehindMark);

    private string LastGood => path + ".good";
    private string Broken => path + ".broken";
    private string BehindMark => path + ".behind";

    public static bool IsDamage(Exception fault) =>
        fault is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB };

    /// <summary>The disk is full, or the folder takes nothing.</summary>
    public static bool IsDiskTrouble(Exception fault) => fault is IOException or UnauthorizedAccessException or SqliteException
    {
        SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_IOERR
            or SQLitePCL.raw.SQLITE_CANTOPEN,
    };

    /// <summary>Gives a file to its user alone, and back to it where something has taken its rights away.</summary>
    public static void Shield(string file)
    {
        if (!OperatingSystem.IsWindows() && File.Exists(file))
            File.SetUnixFileMode(file, ItsUserAlone);
    }

    /// <summary>Opens the file. For one that is lost or damaged it opens the copy, and without a good copy an empty store.</summary>
    public SqliteConnection Open()
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (!OperatingSystem.IsWindows())
            folder.UnixFileMode = ItsUserAlone | UnixFileMode.UserExecute;
        if (new FileInfo(path) is { Exists: true, Length: > 0 } && OpenIfWhole() is { } whole)
            return whole;
        SetAside();
        if (File.Exists(LastGood))
        {
            log("The school goes on from the last good copy of its data.");
            File.WriteAllBytes(BehindMark, []);
            File.Copy(LastGood, path);
            if (OpenIfWhole() is { } copy)
                return copy;
            File.Delete(path);
        }
        return Connect();
    }

    public void CaughtUp() => File.Delete(BehindMark);

    /// <summary>Replaces the copy; when that fails, the earlier one stays.</summary>
    public void KeepCopy(SqliteConnection store)
    {
        var unfinished = LastGood + ".new";
        try
        {
            File.Delete(unfinished);
            using var command = store.CreateCommand();
            command.CommandText = "vacuum into $file";
            command.Parameters.AddWithValue("$file", unfinished);
            command.ExecuteNonQuery();
            Shield(unfinished);
            File.Move(unfinished, LastGood, overwrite: true);
        }
        catch (Exception fault) when (IsDiskTrouble(fault) || IsDamage(fault))
        {
            log($"The school could not keep a copy of its data: {fault.Message}");
        }
    }

    /// <summary>Deletes what was set aside as damaged: much of it can still be read.</summary>
    public void EraseBroken()
    {
        foreach (var ending in Endings)
            File.Delete(Broken + ending);
    }

    private SqliteConnection? OpenIfWhole()
    {
        var store = Connect();
        var isWhole = false;
        try
        {
            using var command = store.CreateCommand();
            command.CommandText = "pragma quick_check(1)";
            isWhole = command.ExecuteScalar() is "ok";
        }
        catch (SqliteException fault) when (IsDamage(fault))
        {
            log($"The school's data is damaged: {fault.Message}");
        }
        finally
        {
            if (!isWhole)
                store.Dispose();
        }
        return isWhole ? store : null;
    }

    private SqliteConnection Connect()
    {
        var store = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        foreach (var ending in Endings)
            Shield(path + ending);
        store.Open();
        Shield(path);
        return store;
    }

    private void SetAside()
    {
        foreach (var ending in Endings.Where(ending => File.Exists(path + ending)))
            File.Move(path + ending, Broken + ending, overwrite: true);
    }
}
