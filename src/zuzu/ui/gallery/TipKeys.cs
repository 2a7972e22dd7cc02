using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>For the gallery: opens what the tip layer has, as pages would.</summary>
public sealed class TipKeys : Component
{
    private static ShowTip Layer => ShowTip.Instance;

    public void Energy(int gain) => Layer.ShareBackNum(gain);

    public void Coins(int gain) => Layer.ShareAddZqx(gain);

    public void Level(int level) => Layer.ShowLevel_Effect(level);

    public void Fireworks() => Layer.ShowLihua_Effect();

    public void Finger(Vector2 at) => Layer.ShowClickFinger(at, 2);

    public void Contact(string id) => Layer.ShowOpenWechatObj(() => Layer.ShowMessageDelayHide("复制成功"), null, id, "");

    public void Service() => Layer.ShowServiceHelpUI("");

    public void Gift() => DataManager.Instance.GetWord(_ => Layer.ShowBuyTip(Fireworks), "giftexchange");

    public void Report() => Layer.ShowOpenReport();

    public void Bind() => Layer.ShowMaskBlock_BindTip();

    public void Storage() => Layer.ShowMaskDel_Result();

    public void Copy(string text) => ZuzuApp.Settings.Display.Clipboard = text;
}
