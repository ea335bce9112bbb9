namespace Skirmish.Client;

/// <summary>A screen, popup or banner, with <typeparamref name="T"/> the class itself: one lives at most.</summary>
public abstract class UIMenu<T> : PrefabSingleton<T>, IUIMenu
    where T : UIMenu<T>
{
    [Stored] private bool _isPopup;
    [Stored] private Canvas[] _canvasList = [];

    /// <summary>Heard each time the screen appears; none if empty.</summary>
    public string OpenAudio = "";

    /// <summary>The screen is there and not hidden. Showing creates it if need be.</summary>
    public static bool IsVisable
    {
        get => HasInstance && Instance.SceneNode.ActiveSelf;
        set
        {
            if (HasInstance)
                Instance.SceneNode.SetActive(value);
            else if (value)
                CreateInstance();
        }
    }

    public bool IsPopup => _isPopup;

    public Canvas[] CanvasList => _canvasList;

    /// <summary>Shows the screen above all popups; null when there is no template for it.</summary>
    public static T ShowPopup()
    {
        if (HasInstance)
            UIPopupManager.Instance.PushToFront(Instance);
        IsVisable = true;
        return Instance;
    }

    /// <summary>Destroys the screen at once.</summary>
    public void Close() => DestroyInstance();

    /// <summary>The screen appears, for the first time or again.</summary>
    protected virtual void OnVisable() { }

    protected virtual void OnInvisable() { }

    protected override void Initialize()
    {
        AudioManager.Instance.GetAudioClip(OpenAudio);
        UIMenuManager.Add(this);
    }

    protected override void Uninitialize() => UIMenuManager.Remove(this);

    protected override void OnEnable()
    {
        if (IsPopup)
            UIPopupManager.Instance.AddPopup(this);
        if (OpenAudio != "")
            AudioManager.Instance.PlaySound(OpenAudio, 1);
        OnVisable();
    }

    protected override void OnDisable()
    {
        if (IsPopup && UIPopupManager.HasInstance)
            UIPopupManager.Instance.RemovePopup(this);
        OnInvisable();
    }
}
