namespace Stage;

/// <summary>A piece of behaviour on a scene object. Override the steps that you need; only those are called.</summary>
public abstract partial class Component
{
    private bool enabled = true;
    private bool created;
    private bool torn;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>A disabled component gets no frame steps; its object stays as it is.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (Object is { Showing: true })
            {
                if (enabled)
                    Wake();
                else
                    Rest();
            }
        }
    }

    /// <summary>True once this component or its object has been torn down.</summary>
    public bool Removed => torn;

    /// <summary>Enabled, on an object that is visible with all that it stands in.</summary>
    public bool Active => IsShown;

    internal bool IsShown { get; private set; }
    internal bool HadFirstFrame { get; set; }
    internal bool WaitsForFirstFrame { get; set; }

    protected static Engine Engine => Engine.Current;
    protected static Clock Clock => Engine.Current.Clock;
    protected static Input Input => Engine.Current.Input;
    protected static Scenes Scenes => Engine.Current.Scenes;
    protected static Library Library => Engine.Current.Library;

    /// <summary>Once, when the object is first active; the tree around it is complete.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Each time the component becomes active.</summary>
    protected internal virtual void OnShown() { }

    /// <summary>Once, before the first frame step.</summary>
    protected internal virtual void OnFirstFrame() { }

    /// <summary>Every 0.02 s of game time.</summary>
    protected internal virtual void OnFixedStep() { }

    /// <summary>Sixty times a second.</summary>
    protected internal virtual void OnFrame() { }

    /// <summary>After tweens and routines: figures and timelines go on.</summary>
    protected internal virtual void OnAnimate() { }

    /// <summary>After all frame steps, motions and figures of the frame.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>Each time the component stops being active, also before it is torn down.</summary>
    protected internal virtual void OnHidden() { }

    /// <summary>Once, at the end; only if it had been created.</summary>
    protected internal virtual void OnRemoved() { }

    /// <summary>The program's window gained or lost the focus; also once at the start.</summary>
    protected internal virtual void OnFocus(bool gained) { }

    /// <summary>The program was minimised (true) or brought back.</summary>
    protected internal virtual void OnPause(bool paused) { }

    /// <summary>The program ends.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>The component of a class on the same object.</summary>
    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>An object below this one, by path; hidden ones too.</summary>
    public SceneObject? Find(string path) => Object.Find(path);

    /// <summary>Takes this component off its object at the end of the frame.</summary>
    public void Remove() => Engine.Current.RemoveLater(this);

    internal void Wake()
    {
        if (!created)
        {
            created = true;
            Engine.Current.Run(this, static c => c.OnCreated());
        }
        if (!enabled || IsShown || torn || !Object.Showing)
            return;
        IsShown = true;
        Engine.Current.Steps.Enter(this);
        Engine.Current.Run(this, static c => c.OnShown());
    }

    internal void Rest()
    {
        if (!IsShown)
            return;
        IsShown = false;
        Engine.Current.Steps.Leave(this);
        Engine.Current.Run(this, static c => c.OnHidden());
        Engine.Current.Routines.EndOf(this);
    }

    internal void TearDown()
    {
        if (torn)
            return;
        Rest();
        torn = true;
        if (created)
            Engine.Current.Run(this, static c => c.OnRemoved());
        Engine.Current.Motions.EndOf(this);
    }
}
