using Stage;

namespace Zuzu;

/// <summary>A full page that lives in a scene: its host carries the page object, or gets it from a template on first use.</summary>
public abstract class BasePager<T> : Component where T : BasePager<T>
{
    /// <summary>Where the templates of the pages lie.</summary>
    public const string TEMPLATE_PATH = "Pages/";

    private static T? instance;
    private static readonly Dictionary<int, SceneObject> dicPagersCool = [];

    /// <summary>Set up with the host instead of on first use.</summary>
    public bool isInitOnAwake;

    protected bool isInited;
    private SceneObject? pageObject;

    /// <summary>The page of the running scene, or null.</summary>
    public static T? Instance
    {
        get
        {
            if (instance.Live() is { } known)
                return known;
            var hosts = Scenes.All<T>();
            if (hosts.Count > 1)
                throw new InvalidOperationException(typeof(T).Name + "单例物体只允许存在一个~~~");
            instance = hosts.FirstOrDefault();
            instance?.CheckOrLoadObject();
            return instance;
        }
    }

    public static bool IsShow => Instance?.PageObject.Visible == true;

    /// <summary>No two pages share it.</summary>
    public abstract int pagerID { get; }

    /// <summary>The page object's name: that of the class without its last "r".</summary>
    public static string pagerName => typeof(T).Name.TrimEnd('r');

    public SceneObject PageObject
    {
        get
        {
            pageObject ??= Object.Children.FirstOrDefault() ?? Load();
            if (!isInited)
                InitAll();
            return pageObject;
        }
    }

    public void CheckOrLoadObject() => _ = PageObject;

    public void InitAll()
    {
        isInited = true;
        InitComponent();
        BindingEvent();
        Add2DicPagersCool();
    }

    public virtual void Show()
    {
        BeforeShow();
        PageObject.Visible = true;
        AfterShow();
    }

    public virtual void Hide()
    {
        BeforeHide();
        pageObject?.Visible = false;
        AfterHide();
    }

    public void Add2DicPagersCool()
    {
        if (!dicPagersCool.TryAdd(pagerID, Object))
            throw new InvalidOperationException($"{pagerName} 页面的ID {pagerID} 冲突了...ID已被占用");
    }

    public void RemoveFromDicPagersCool() => dicPagersCool.Remove(pagerID);

    /// <summary>Finds the page's widgets.</summary>
    protected abstract void InitComponent();

    /// <summary>Adds the handlers of its buttons.</summary>
    protected abstract void BindingEvent();

    protected virtual void BeforeShow()
    {
    }

    protected virtual void AfterShow()
    {
    }

    protected virtual void BeforeHide()
    {
    }

    protected virtual void AfterHide()
    {
    }

    protected override void OnCreated()
    {
        instance = (T)this;
        if (isInitOnAwake)
            CheckOrLoadObject();
    }

    protected override void OnRemoved()
    {
        RemoveFromDicPagersCool();
        if (instance == this)
            instance = null;
    }

    private SceneObject Load()
    {
        var page = (Library.FindTemplate(TEMPLATE_PATH + pagerName) ?? throw new InvalidOperationException("PageObject未生成~~~")).Copy(Object);
        page.Name = pagerName;
        return page;
    }
}
