namespace Skirmish.Screens;

/// <summary>Grays out the text of a disabled button.</summary>
public sealed class ButtonTextGray : Component
{
    /// <summary>If null, the button on this node or its parent.</summary>
    [Optional] public Button? Btn;
    public Color DisableCol = new(0.75f, 0.75f, 0.75f);

    /// <summary>Color of the text's outline or shadow.</summary>
    public Color OutDisCol = new(0.5f, 0.5f, 0.5f);

    /// <summary>An image that becomes black.</summary>
    [Optional] public Image? Img;

    private bool _enable = true;
    private Label? _txt;
    private Shadow? _out;
    private Color _txtCol;
    private Color _effectCol;

    public void Refrsh()
    {
        if (_txt)
            _txt.Color = _enable ? _txtCol : DisableCol;
        if (_out)
            _out.Color = _enable ? _effectCol : OutDisCol;
        if (Img)
            Img.Color = _enable ? Color.White : Color.Black;
    }

    protected override void OnCreate()
    {
        if (!Btn)
            Btn = SceneNode.Get<Button>() is { } ownButton ? ownButton : SceneNode.Parent ? SceneNode.Parent.Get<Button>() : null;
        if (Btn)
            _enable = Btn.Interactable;
        if (SceneNode.Get<Label>() is { } text)
            (_txt, _txtCol) = (text, text.Color);
        if (SceneNode.Get<Shadow>() is { } effect)
            (_out, _effectCol) = (effect, effect.Color);
        Refrsh();
    }

    protected override void OnUpdate()
    {
        if (!Btn || Btn.Interactable == _enable)
            return;
        _enable = Btn.Interactable;
        Refrsh();
    }
}
