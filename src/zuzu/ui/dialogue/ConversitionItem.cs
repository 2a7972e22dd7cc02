using Stage;

namespace Zuzu;

/// <summary>Hears the answer to a conversation's closing question.</summary>
public delegate void Dlg_ResultConversition(bool result);

/// <summary>The last line of a conversation stands.</summary>
public delegate void Dlg_EndConversition();

/// <summary>The way out of a conversation was pressed.</summary>
public delegate void Dlg_BtnExitOnclick();

/// <summary>A conversation: its roles say a line each in turn, until none has one left.</summary>
public sealed class ConversitionItem
{
    public ConversitionItem(bool isShowResultBtn, Dlg_ResultConversition? dlg_Result, params DialogRoleInfo[] roles)
    {
        (IsShowResultBtn, this.dlg_Result, lstRoles) = (isShowResultBtn, dlg_Result, [.. roles]);
        while (lstRoles.Exists(static role => !role.isEmpty))
            foreach (var role in lstRoles)
                if (role.DeQueueContent() is { } line)
                    queueSentence.Enqueue(line);
    }

    public List<DialogRoleInfo> lstRoles { get; }
    public Queue<SentenceItem> queueSentence { get; } = [];

    /// <summary>It ends with a question for yes or no.</summary>
    public bool IsShowResultBtn { get; }
    public Dlg_ResultConversition? dlg_Result { get; }

    /// <summary>The last answer; none before the first.</summary>
    public bool? result { get; set; }

    /// <summary>For the caller: a background that it may show meanwhile.</summary>
    public bool isUseBg { get; set; }
    public Art? BgImg { get; set; }
}
