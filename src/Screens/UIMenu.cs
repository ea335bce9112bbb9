namespace Skirmish.Screens;

/// <summary>
/// Base class of screens, popups and banners. <typeparamref name="T"/> is the derived class itself, which has one instance at most.
/// </summary>
public abstract class UIMenu<T> : PrefabSingleton<T>, IUIMenu
    where T : UIMenu<T>
{
    [Stored] private bool _isPopup;
    [Stored] private Canvas[] _canvasList = [];

    /// <summary>Sound that is played when the screen appears. None if empty.</summary>
    public string OpenAudio = "";

    /// <summary>True if the screen exists and is not hidden. Setting it to true creates the screen if necessary.</summary>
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

    /// <summary>Shows the screen above all popups. Returns null if there is no template for it.</summary>
    public static T ShowPopup()
    {
        if (HasInstance)
            Instance.PushToFront();
        IsVisable = true;
        return Instance;
    }

    /// <summary>Destroys the screen, instead of only hiding it.</summary>
    public void Close() => DestroyInstance();

    public void PushToFront() => UIPopupManager.Instance.PushToFront(this);

    /// <summary>Resizes the screen to fill its parent.</summary>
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

    /// <summary>Shows the screen with a different camera.</summary>
    public void SetCamera(Camera? camera)
    {
        if (!camera)
            return;
        foreach (var canvas in CanvasList)
        {
            // A camera only draws certain layers, so the canvas is moved to the first of them.
            if (canvas)
                canvas.SceneNode.SetLayer(BitOperations.TrailingZeroCount(camera.Mask));
        }
    }

    /// <summary>Called each time the screen appears.</summary>
    protected virtual void OnVisable() { }

    protected virtual void OnInvisable() { }

    // Not in Initialize, so that derived classes do not have to call the base method.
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
