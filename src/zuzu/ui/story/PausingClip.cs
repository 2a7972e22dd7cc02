using Stage;

namespace Zuzu;

/// <summary>Stops the story where the child has to act: once in each run of its timeline.</summary>
public abstract class PausingClip : StoryClip
{
    private readonly List<(Button Button, Action Handler)> listeners = [];

    /// <summary>The part is completed here.</summary>
    public bool nextWorld;

    /// <summary>The scene ends here, and the lesson goes on with its next part.</summary>
    public bool nextScene;

    /// <summary>The first arrival is still to come.</summary>
    public bool flag = true;

    /// <summary>The story has stopped at this clip.</summary>
    protected abstract void Arrive();

    /// <summary>The story was played on inside this clip.</summary>
    protected virtual void ComeBack()
    {
    }

    protected sealed override void OnEnter()
    {
        if (!flag)
        {
            ComeBack();
            return;
        }
        flag = false;
        Story?.Pause();
        Arrive();
    }

    protected override void OnEnd()
    {
        flag = true;
        listeners.ForEach(static each => each.Button.Clicked.Remove(each.Handler));
        listeners.Clear();
    }

    /// <summary>Shows a button at a place, if there is one, and hears it.</summary>
    protected void Offer(Button? button, float x, float y, Action handler)
    {
        if (button == null)
            return;
        button.Object.LocalAt = new(x, y);
        button.Object.Visible = true;
        Listen(button, handler);
    }

    protected void Listen(Button button, Action handler)
    {
        button.Clicked.Add(handler);
        listeners.Add((button, handler));
    }
}
