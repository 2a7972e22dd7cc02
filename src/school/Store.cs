using System.Globalization;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace School;

/// <summary>
/// The file with everything that children do. SQL comes as interpolated text whose holes become parameters,
/// so no value can ever be read as SQL.
/// </summary>
sealed class Store(StoreFile file, Action<Store> prepare) : IDisposable
{
    private readonly Lock gate = new();
    private readonly Dictionary<string, SqliteCommand> commands = [];
    private SqliteConnection? connection;
    private volatile bool closed;

    /// <summary>Does a piece of work alone, and wholly or not at all.</summary>
    public T Whole<T>(Func<T> work)
    {
        lock (gate)
        {
            Open();
            Run($"begin immediate");
            try
            {
                var result = work();
                Run($"commit");
                return result;
            }
            catch (Exception fault) when (StoreFile.IsDamage(fault))
            {
                // the next piece of work finds the damage, and goes on from the copy
                Disconnect();
                throw;
            }
            catch
            {
                // some faults, a full disk for one, have ended the transaction already
                if (SQLitePCL.raw.sqlite3_get_autocommit(connection!.Handle) == 0)
                    Run($"rollback");
                throw;
            }
        }
    }

    /// <summary>Changes rows and tells how many.</summary>
    public int Run(FormattableString sql) => Command(sql).ExecuteNonQuery();

    public List<T> List<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var reader = Command(sql).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public List<string> Texts(FormattableString sql) => List(sql, row => row.GetString(0));

    /// <summary>The text in the first column of the first row, or null.</summary>
    public string? Text(FormattableString sql) => Command(sql).ExecuteScalar() as string;

    /// <summary>The number in the first column of the first row; 0 when there is none.</summary>
    public long Number(FormattableString sql) => Command(sql).ExecuteScalar() is long number ? number : 0;

    public bool Has(FormattableString sql) => Command(sql).ExecuteScalar() != null;

    /// <summary>
    /// Makes room for a row that anybody may add, without an account: of the rows that are there, or of those in a view of them, only
    /// the newest stay.
    /// </summary>
    public void MakeRoom(string table, string key, string? view = null, int most = 1000) => Run(FormattableStringFactory.Create(
        $"delete from {table} where {key} in (select {key} from {view ?? table} order by at desc, {key} desc limit -1 offset {{0}})", most - 1));

    /// <inheritdoc cref="StoreFile.EraseBroken"/>
    public void EraseBroken() => file.EraseBroken();

    /// <summary>Keeps a copy and lets go of the file, until there is work again.</summary>
    public void Close()
    {
        lock (gate)
        {
            if (connection != null)
                file.KeepCopy(connection);
            Disconnect();
        }
    }

    public void Dispose()
    {
        closed = true;
        Close();
    }

    private void Open()
    {
        ObjectDisposedException.ThrowIf(closed, this);
        if (connection != null)
            return;
        connection = file.Open();
        try
        {
            Run($"pragma journal_mode = wal");
            Run($"pragma synchronous = full"); // what was accepted outlives a power cut
            Run($"pragma secure_delete = on"); // what was deleted cannot be read in the file
            Run($"pragma foreign_keys = on");
            Run($"begin immediate");
            prepare(this);
            Run($"commit");
            file.CaughtUp();
        }
        catch
        {
            Disconnect();
            throw;
        }
    }

    private void Disconnect()
    {
        foreach (var command in commands.Values)
            command.Dispose();
        commands.Clear();
        connection?.Dispose();
        connection = null;
    }

    private SqliteCommand Command(FormattableString sql)
    {
        if (!commands.TryGetValue(sql.Format, out var command))
        {
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(i => $"${i}").ToArray();
            command = connection!.CreateCommand();
            command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
            foreach (var name in names)
                command.Parameters.Add(new SqliteParameter { ParameterName = name });
            commands.Add(sql.Format, command);
        }
        for (var i = 0; i < sql.ArgumentCount; i++)
            command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }
}
