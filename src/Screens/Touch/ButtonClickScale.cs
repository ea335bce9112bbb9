namespace Skirmish.Screens;

/// <summary>
/// A button that shrinks while it is pressed. Its click event is raised after the animation back to its normal size.
/// </summary>
[AddedFor("TargrtScale")]
public sealed class ButtonClickScale : Component, IPressed, IClicked, IHovered
{
    private const float _dur = 0.15f;

    /// <summary>The node to scale. If null, its own node.</summary>
    [Optional] public SceneNode? Root;

    /// <summary>Scale while it is pressed.</summary>
    public float TargrtScale = 0.9f;

    /// <summary>If true, transparent parts of the image do not react to the pointer.</summary>
    public bool AlphaHit;

    /// <summary>If true, it is drawn above its siblings while it is pressed.</summary>
    public bool AsLastSibling;

    private SceneNode _tmpTra;
    private Vector3 _selfScale = Vector3.One;
    private Vector3 _downScale = Vector3.One;
    private int _idx;
    private bool _isPressed;

    public Handlers<Pointer> onClick { get; } = new();

    // Scales around its center instead of its anchor. Done in OnCreate, because animation clips store the position in their first
    // frame.
    protected override void OnCreate()
    {
        _tmpTra = Root ? Root : SceneNode;
        if (_tmpTra.Rectangle)
            _tmpTra.Rectangle.MovePivot(new(0.5f));
    }

    protected override void OnStart()
    {
        _selfScale = _tmpTra.LocalScale;
        _downScale = _selfScale * TargrtScale;
        _idx = _tmpTra.Index;
        if (AlphaHit && SceneNode.Get<Image>() is { } image)
            image.HitAlpha = ImageAlphaHit.DefaultThreshold;
    }

    protected override void OnDisable() => CancelPress();

    void IPressed.OnPress(Pointer pointer)
    {
        _isPressed = true;
        Tween.Kill(_tmpTra);
        _tmpTra.LocalScale = _selfScale;
        _tmpTra.ScaleTo(_downScale, _dur).Ease(Ease.OutCubic);
        if (AsLastSibling)
            _tmpTra.MoveToEnd();
    }

    void IPressed.OnRelease(Pointer pointer) { }

    void IClicked.OnClick(Pointer pointer) => SpringBack().OnComplete(() =>
    {
        if (AsLastSibling)
            _tmpTra.Index = _idx;
        onClick.Raise(pointer);
    });

    void IHovered.OnEnter(Pointer pointer) { }

    void IHovered.OnExit(Pointer pointer) => CancelPress();

    // Does not interrupt the animation after a click.
    private void CancelPress()
    {
        if (_isPressed)
            SpringBack();
    }

    private Tween SpringBack()
    {
        _isPressed = false;
        Tween.Kill(_tmpTra);
        return _tmpTra.ScaleTo(_selfScale, _dur).Ease(Ease.OutBack);
    }
}
