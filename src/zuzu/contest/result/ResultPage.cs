using Stage;

namespace Zuzu;

/// <summary>The end of a head-to-head race. It tells the school, and sends again on the way out what has not arrived.</summary>
public abstract class ResultPage<T> : SingleFrameworkWithTemplate<T> where T : ResultPage<T>
{
    protected const string UnsentNote = "成绩还没有送到，返回时会再送一次";

    public Clip finished = null!, unsent = null!;

    protected bool isUnsent;

    private bool isLeaving;

    public PK_Date pk_Date { get; protected set; } = new();

    /// <summary>Posts the record, sets <see cref="isUnsent"/>, shows what there is to show, and calls back.</summary>
    protected abstract void Send(Action then);

    /// <summary>Sends the record while the page is covered: who left before the answer would take the result back.</summary>
    protected void Deliver(Action then) => Engine.Start(Delivery(then), this);

    /// <summary>A result that has not arrived is sent again first; it is given up only when the child says so.</summary>
    /// <param name="inHall">What to do once the park stands.</param>
    protected void GoBack(Action? inHall)
    {
        if (!isUnsent)
        {
            Leave(inHall);
            return;
        }
        Deliver(() =>
        {
            if (isUnsent)
                ShowTip.Instance.ShowPanelGetResult("成绩还是没有送到。现在离开，这一局就不算成绩了。",
                    () => GoBack(inHall), () => Leave(inHall), "网络错误", "再送一次", "离开");
            else
                Leave(inHall);
        });
    }

    /// <summary>A record as the school takes it.</summary>
    protected static Dictionary<string, object> Form(PK_Date record, params (string Name, object Value)[] more)
    {
        var form = more.ToDictionary();
        form["is_win"] = record.isComplete ? 1 : 0;
        (form["result"], form["time_used"]) = (record.allGameScore, record.allGameTime);
        for (var level = 1; level <= PK_Date.Levels; level++)
        {
            form[$"time_used_{level}"] = record.lv_ansTimes[level - 1];
            form[$"wrong_count_{level}"] = record.lv_wrongCounts[level - 1];
        }
        return form;
    }

    /// <summary>Writes who has run, and how well, on a "contest/Result".</summary>
    protected static void ShowResult(SceneObject card, string name, int score, string time)
    {
        card.Find<Label>("name")!.Text = Label.Literal(name);
        card.Find<Label>("score_now")!.Text = $"{score}分";
        card.Find<Label>("time_now")!.Text = time;
    }

    private IEnumerator<Wait> Delivery(Action then)
    {
        var isAnswered = false;
        ShowTip.Instance.StartWaitingAfterGame();
        try
        {
            Send(() => isAnswered = true);
            yield return Wait.Until(() => isAnswered);
        }
        finally
        {
            ShowTip.Inst?.EndWaiting();
        }
        then();
    }

    private void Leave(Action? inHall)
    {
        if (isLeaving)
            return;
        isLeaving = true;
        LC_LevelManager.Instance.BackScene(inHall);
    }
}
