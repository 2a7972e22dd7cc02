using System.Globalization;

namespace Zuzu;

/// <summary>The server's answer on gifts: what there is, what the child has, and what it has exchanged.</summary>
public sealed class GiftList
{
    private GiftList(JsonData data)
    {
        Data = data;
        (Energy, Coin) = (Number(data["total"], "energy"), Number(data["total"], "zqx"));
        Gifts = [.. data["commodity"].Items.Select(static entry => new Gift(
            entry, entry.Int("weigh"), Number(entry, "single_energy"), Number(entry, "one_energy"), Number(entry, "one_zqx")))];
        Records = [.. data.Get("change_list_info")?.Items ?? []];
    }

    /// <summary>The data of the reply, as it came.</summary>
    public JsonData Data { get; }

    public float Energy { get; }
    public float Coin { get; }
    public IReadOnlyList<Gift> Gifts { get; }

    /// <summary>The child's exchanges.</summary>
    public IReadOnlyList<JsonData> Records { get; }

    /// <summary>What stands before the paths of the pictures.</summary>
    public string Prefix => Data.Text("prefix");

    /// <summary>Null for a reply that has failed or cannot be read.</summary>
    public static GiftList? Read(HttpCache? reply) => reply is { responseCode: 200 } ? Read(reply.receivetext) : null;

    /// <inheritdoc cref="Read(HttpCache)"/>
    public static GiftList? Read(string reply)
    {
        try
        {
            return JsonData.Parse(reply) is { } json ? new(json["data"]) : null;
        }
        catch (ReplyException lack)
        {
            U.LogWarning(lack.Message);
            return null;
        }
    }

    /// <summary>An amount, which may come as a number or as a text.</summary>
    public static bool TryNumber(JsonData record, string key, out float number) =>
        float.TryParse(record.Text(key), NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    public bool PaysWithEnergy(Gift gift) => Energy >= gift.EnergyAlone;

    public bool PaysWithCoin(Gift gift) => Energy >= gift.EnergyWithCoin && Coin >= gift.Coin;

    private static float Number(JsonData record, string key) =>
        TryNumber(record, key, out var number) ? number : throw new ReplyException($"'{key}' of the gift list is no number");
}
