namespace Zuzu;

/// <summary>A gift of the list, with its two prices: energy alone, or less energy and some coin.</summary>
/// <param name="Entry">The gift as the server sent it.</param>
/// <param name="Slot">Its place on the exchange page, from 1.</param>
public sealed record Gift(JsonData Entry, int Slot, float EnergyAlone, float EnergyWithCoin, float Coin)
{
    public string Id => Entry.Text("id");
    public string Name => Entry.Text("gift_name");

    /// <summary>The server would accept an exchange now.</summary>
    public bool IsOpen => Entry.Text("is_exchange") == "1";
}
