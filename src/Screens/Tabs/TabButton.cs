namespace Skirmish.Screens;

/// <summary>Changes its appearance depending on whether its tab is selected.</summary>
public sealed class TabButton : Component
{
    private static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    [Optional] public SceneNode[] ActiveNodes = [];
    [Optional] public SceneNode[] DeactiveNodes = [];

    [Optional] public Image? Image;
    public Sprite? ActiveSprite;
    public Sprite? DeactiveSprite;

    /// <summary>If true, the image gets the size of its sprite.</summary>
    public bool TagNative;

    [Optional] public Label? Text;
    [Optional] public Label[] Texts = [];
    public Color ActiveTxtColor = Color.White;
    public Color DeactiveTxtColor = Grey;
    public Color ActiveTxtOutlineColor = Color.White;
    public Color DeactiveTxtOutlineColor = Grey;

    /// <summary>Other graphics that change their color.</summary>
    public GraphicColorItem[] Gcs = [];

    public bool Active
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
        }
    }

    public void Refresh()
    {
        foreach (var node in ActiveNodes)
            node.SetActive(Active);
        foreach (var node in DeactiveNodes)
            node.SetActive(!Active);
        if (Image)
            RefreshImage(Image);
        if (Text)
            RefreshText(Text);
        foreach (var text in Texts)
            RefreshText(text);
        foreach (var item in Gcs)
            item.Graphic.Color = Active ? item.ColActive : item.ColDeactive;
    }

    protected override void OnCreate() => Refresh();

    private void RefreshImage(Image image)
    {
        image.Sprite = Active ? ActiveSprite : DeactiveSprite;
        if (TagNative)
            image.SetNativeSize();
    }

    private void RefreshText(Label text)
    {
        text.Color = Active ? ActiveTxtColor : DeactiveTxtColor;
        UIUtility.SetOutlineColor(text, Active ? ActiveTxtOutlineColor : DeactiveTxtOutlineColor);
    }

    [TemplatePart]
    public sealed class GraphicColorItem
    {
        public Graphic Graphic;
        public Color ColActive = Color.White;
        public Color ColDeactive = Grey;
    }
}
