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

    public static string pTemplatePath => TEMPLATE_PATH + pagerName;

    /// <summary>
    /// The first world in the tree of the host, which says what is seen of it; null for a page on the screen itself.
    /// </summary>
    public Stage.World? UICamera => field ??= Root(Object).All<Stage.World>().FirstOrDefault();

    /// <summary>What has the place and size of the page: its host.</summary>
    public SceneObject PagerRectTransform => Object;

    public SceneObject PageObject
    {
        get
        {
            pageObject ??= dicPagersCool.GetValueOrDefault(pagerID, Object).Children.FirstOrDefault() ?? Load();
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

    protected virtual void BeforeShow() { }
    protected virtual void AfterShow() { }
    protected virtual void BeforeHide() { }
    protected virtual void AfterHide() { }

    // what a page does when its host is created, has its first frame, is enabled and disabled
    protected virtual void _Awake() { }
    protected virtual void _Start() { }
    protected virtual void _Enable() { }
    protected virtual void _Disable() { }

    /// <summary>The host goes, and the page object with it.</summary>
    protected virtual void _Destroy()
    {
        if (instance == this)
            instance = null;
        pageObject.Live()?.Remove();
    }

    protected override void OnCreated()
    {
        instance = (T)this;
        if (isInitOnAwake)
            CheckOrLoadObject();
        _Awake();
    }

    protected override void OnFirstFrame() => _Start();

    protected override void OnShown() => _Enable();

    protected override void OnHidden() => _Disable();

    protected override void OnRemoved()
    {
        RemoveFromDicPagersCool();
        _Destroy();
    }

    private static SceneObject Root(SceneObject place) => place.Parent is { } above ? Root(above) : place;

    private SceneObject Load()
    {
        var page = (Library.FindTemplate(pTemplatePath) ?? throw new InvalidOperationException("PageObject未生成~~~")).Copy(Object);
        page.Name = pagerName;
        return page;
    }
}
