namespace Skirmish.Screens;

/// <summary>Changes sprites, colors and nodes depending on the state of a toggle.</summary>
public sealed class ToggleModifier : Component
{
    /// <summary>If null, the toggle on its own node.</summary>
    [Optional] public Toggle? Toggle;
    public SpriteChangeInfo[] Sprites = [];
    public ColorChangeInfo[] Colors = [];
    [Optional] public SceneNode[] OnNodes = [];
    [Optional] public SceneNode[] OffNodes = [];

    protected override void OnCreate()
    {
        if (!Toggle)
            Toggle = SceneNode.Get<Toggle>();
        if (!Toggle)
            return;
        Toggle.Change.Add(Refresh);
        Refresh(Toggle.Value);
    }

    protected override void OnDestroy()
    {
        if (Toggle)
            Toggle.Change.Remove(Refresh);
    }

    private void Refresh(bool on)
    {
        foreach (var sprite in Sprites)
            sprite.Img.Sprite = on ? sprite.On : sprite.Off;
        foreach (var color in Colors)
            color.Graphic.Color = on ? color.On : color.Off;
        foreach (var node in OnNodes)
            node.SetActive(on);
        foreach (var node in OffNodes)
            node.SetActive(!on);
    }

    [TemplatePart]
    public sealed class SpriteChangeInfo
    {
        public Image Img;
        public Sprite? On;
        public Sprite? Off;
    }

    [TemplatePart]
    public sealed class ColorChangeInfo
    {
        public Graphic Graphic;
        public Color On = Color.White;
        public Color Off = Color.Clear;
    }
}
