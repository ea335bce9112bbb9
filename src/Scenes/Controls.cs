namespace Skirmish.Scenes;

/// <summary>The controls of the user interface, laid out by a template.</summary>
public sealed class Controls : Showcase
{
    public ControlsPage Page { get; private set; }

    protected override void OnCreate() => Page = ControlsPage.Create(SceneNode, usePool: false)!;
}

[ResourceConfig("Scenes/Controls")]
public sealed class ControlsPage : PrefabInstance<ControlsPage>
{
    public Label Clicks;
    public Slider Volume;
    public Slider Progress;
    public Image[] Fills = [];
    public Rectangle Cards;
    public Rectangle Yard;
    public Image Box;
    public Image Gear;

    private int _clicks;
    private Vector2 _home;

    protected override void OnStart() => _home = Gear.SceneNode.Rectangle!.AnchoredPosition;

    protected override void OnUpdate()
    {
        var progress = (float)(Clock.Time / 4 % 1);
        Progress.Value = progress;
        foreach (var fill in Fills)
            fill.FillAmount = progress;
        Cards.AnchoredPosition = new(0, 100 - 100 * MathF.Cos(progress * MathF.Tau));
    }

    [Control] private void OnPlay() => Clicks.Text = ++_clicks == 1 ? "Once" : $"{_clicks} times";

    [Control] private void OnVolume(float volume) => Clicks.Text = $"Volume {volume:0%}";

    [Control]
    private void OnDrag(Pointer pointer)
    {
        var position = pointer.PositionOn(Yard);
        Gear.Touch = false;
        Gear.SceneNode.LocalPosition = new(position - Gear.SceneNode.Rectangle!.Rect.Center, 0);
    }

    [Control] private void OnDrop() => Box.Color = Theme.Good;

    [Control]
    private void OnDragEnd()
    {
        Gear.Touch = true;
        var (box, gear) = (Box.SceneNode.Rectangle!, Gear.SceneNode.Rectangle!);
        if (Box.Color == Theme.Good)
            gear.SceneNode.LocalPosition = box.SceneNode.LocalPosition + new Vector3(box.Rect.Center - gear.Rect.Center, 0);
        else
            gear.AnchoredPosition = _home;
    }
}
