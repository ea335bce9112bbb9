namespace Skirmish.Screens;

/// <summary>Shrinks while it is held and springs back when it is let go. Only then it tells of its click.</summary>
[AddedFor("TargrtScale")]
public sealed class ButtonClickScale : Component, IPressed, IClicked, IHovered
{
    private const float _dur = 0.15f;

    /// <summary>What is scaled; none: its own node.</summary>
    [Optional] public SceneNode? Root;

    /// <summary>How large it is while it is held.</summary>
    public float TargrtScale = 0.9f;

    /// <summary>Pointers go through where its picture covers nothing.</summary>
    public bool AlphaHit;

    /// <summary>Lies above its neighbours while it is held.</summary>
    public bool AsLastSibling;

    private SceneNode _tmpTra;
    private Vector3 _selfScale = Vector3.One;
    private Vector3 _downScale = Vector3.One;
    private int _idx;
    private bool _held;

    public Handlers<Pointer> onClick { get; } = new();

    // It shrinks toward its middle, not toward the edge that it lies at. Clips that move it remember its place from its first
    // frame on, so this comes before.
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
            image.HitAlpha = ImageAlphaHit.Usual;
    }

    protected override void OnDisable() => LetGo();

    void IPressed.OnPress(Pointer pointer)
    {
        _held = true;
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

    void IHovered.OnExit(Pointer pointer) => LetGo();

    // A click that is on its way back is not disturbed.
    private void LetGo()
    {
        if (_held)
            SpringBack();
    }

    private Tween SpringBack()
    {
        _held = false;
        Tween.Kill(_tmpTra);
        return _tmpTra.ScaleTo(_selfScale, _dur).Ease(Ease.OutBack);
    }
}
