namespace Skirmish.Screens;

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
            Instance.PushToFront();
        IsVisable = true;
        return Instance;
    }

    /// <summary>Destroys the screen at once.</summary>
    public void Close() => DestroyInstance();

    public void PushToFront() => UIPopupManager.Instance.PushToFront(this);

    /// <summary>Fills whatever it lies in.</summary>
    public void AdjustToContainer()
    {
        if (!SceneNode.Parent || !SceneNode.Rectangle)
            return;
        var rectangle = SceneNode.Rectangle;
        rectangle.Pivot = new(0.5f);
        rectangle.AnchorMin = Vector2.Zero;
        rectangle.AnchorMax = Vector2.One;
        rectangle.SetOffsets(Vector2.Zero, Vector2.Zero);
        SceneNode.LocalPosition = Vector3.Zero;
    }

    /// <summary>Lets another camera show the screen than the one that shows all of them.</summary>
    public void SetCamera(Camera? camera)
    {
        if (!camera)
            return;
        foreach (var canvas in CanvasList)
        {
            // A camera sees layers, so the canvas goes to the first of them.
            if (canvas)
                canvas.SceneNode.SetLayer(BitOperations.TrailingZeroCount(camera.Mask));
        }
    }

    /// <summary>The screen appears, for the first time or again.</summary>
    protected virtual void OnVisable() { }

    protected virtual void OnInvisable() { }

    // Not in Initialize, so that screens need not call their base.
    protected override void OnAwake()
    {
        if (!HasInstance)
            UIMenuManager.Add(this);
        AudioManager.Instance.GetAudioClip(OpenAudio);
        base.OnAwake();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UIMenuManager.Remove(this);
    }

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
