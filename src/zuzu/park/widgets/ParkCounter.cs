/*
 * Keeps a label in step with an amount: a subclass names the amount and the message, and the base
 * finds the label, listens and redraws. Creation, showing and each message lead to UpdateItem,
 * which calls Init itself, so no caller has to do so first.
 */
using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Shows an amount in its second child, and again whenever a message says that it has changed.</summary>
public abstract class ParkCounter<TMessage> : LC_UpateItem where TMessage : BaseMessage
{
    /// <summary>
    /// Null when the second child or its label is missing; drawing then does nothing.
    /// </summary>
    private Label? txt_energy;

    protected abstract IFormattable Amount { get; }

    public override void Init()
    {
        if (isInit)
            return;
        // Set before the search, so a failed one is logged once and not repeated.
        isInit = true;
        txt_energy = Object.Children.ElementAtOrDefault(1)?.Get<Label>();
        if (txt_energy == null)
            U.LogError($"LC_EnergyItem not find child !!! this parent : {Object.Parent?.Name}");
        else
            Nimbo_Messager.Instance.AddListener<TMessage>(MsgReceive);
    }

    public override void UpdateItem()
    {
        Init();
        // The invariant culture writes 0.5 as "0.5" on every device.
        txt_energy?.Text = Amount.ToString(null, CultureInfo.InvariantCulture);
    }

    public bool MsgReceive(BaseMessage msgMessage)
    {
        UpdateItem();
        return true;
    }

    protected override void OnShown() => UpdateItem();

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<TMessage>(MsgReceive);
}

/// <summary>The child's energy.</summary>
public sealed class LC_EnergyItem : ParkCounter<Msg_UpateEnergyItem>
{
    protected override IFormattable Amount => Global.totalScore;
}

/// <summary>The child's coins.</summary>
public sealed class LC_ZqxItem : ParkCounter<Msg_UpateZqxItem>
{
    protected override IFormattable Amount => Global.userInfo.UserZqx;
}
