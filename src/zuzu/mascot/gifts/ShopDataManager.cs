using Stage;

namespace Zuzu;

/// <summary>Fetches the list of gifts, and knows which of them the child can afford.</summary>
public sealed class ShopDataManager : SingleFramework<ShopDataManager>
{
    private static string Address => WebAddress.With(Http.gift_view, WebAddress.UserId, WebAddress.Book);

    /// <summary>Gives the reply of the last hour at once, or else a new one; null when none can be had or read.</summary>
    /// <param name="owner">Nothing is delivered once it is gone.</param>
    /// <param name="isclear">Ask the server in any case.</param>
    public void GetGiftList(Action<HttpCache?> callback, SceneObject owner, bool isclear)
    {
        if (DataManager.Instance.CheckHttpCacheDic(Address, isclear, needold: false) is { } kept && !owner.Removed)
            callback(kept);
        else
            Engine.Start(Fetch(Address, callback, owner, showTip: true), this);
    }

    /// <summary>Gives the entries of the gifts that the child can pay for; null without a list.</summary>
    /// <remarks>Every lesson changes that, so the server is always asked; the child does not have to wait for it.</remarks>
    public void GetGiftTipData(Action<List<JsonData>?> callback)
    {
        DataManager.Instance.HttpCacheDic.Remove(Address);
        Engine.Start(Fetch(Address, Tell, Object, showTip: false), this);

        void Tell(HttpCache? reply) => callback(GiftList.Read(reply) is { } list ? Affordable(list) : null);
    }

    private static List<JsonData> Affordable(GiftList list) =>
    [
        .. from gift in list.Gifts
           where gift.Entry.Text("switch") != "0" && gift is { EnergyAlone: not 0, EnergyWithCoin: not 0, Coin: not 0 }
           where list.PaysWithEnergy(gift) || list.PaysWithCoin(gift)
           select gift.Entry,
    ];

    private static IEnumerator<Wait> Fetch(string address, Action<HttpCache?> callback, SceneObject owner, bool showTip)
    {
        using (var request = ToolKit.GetHttp(address, Keep, showTip))
            while (request.MoveNext())
                yield return request.Current;
        if (!owner.Removed)
            callback(DataManager.Instance.CheckHttpCacheDic(address, isclear: false, needold: false));

        void Keep(WebRequest reply)
        {
            if (reply.Status == 200 && GiftList.Read(reply.Text) != null)
                DataManager.Instance.SetHttpCacheDic(address, reply);
        }
    }
}
