namespace Skirmish.Engine;

/// <summary>
/// A switch at the right edge of its node. If it has a <see cref="Mark"/>, no switch is drawn. Instead, the mark is visible while
/// the toggle is on.
/// </summary>
public sealed class Toggle : Graphic, IClicked
{
    private const float Height = 22;

    /// <summary>Raised on every change of the value, by the player or by code.</summary>
    public Handlers<bool> Change { get; } = new();

    public bool Value
    {
        get;
        set
        {
            if (field == value || (!value && Group && !Group.MaySwitchOff))
                return;
            field = value;
            Refresh();
            if (value && Group)
                Group.Choose(this);
            Change.Raise(value);
        }
    }

    public bool Interactable { get; set; } = true;

    /// <summary>If set, only one toggle of the group can be on.</summary>
    [Optional] public ToggleGroup? Group { get; set; }

    [Optional] public SceneNode? Mark { get; set; }

    void IClicked.OnClick(Pointer pointer)
    {
        if (Interactable)
            Value = !Value;
    }

    protected override void OnEnable()
    {
        if (Group)
            Group.Add(this);
        Refresh();
    }

    protected override void OnDisable()
    {
        if (Group)
            Group.Remove(this);
    }

    protected override void Draw(in Brush brush, in Rect box)
    {
        if (Mark)
            return;
        var height = Math.Min(Height, box.height);
        var track = new Rect(box.x + box.width - 1.8f * height, box.Center.Y - height / 2, 1.8f * height, height);
        brush.WithTint(Value ? Theme.Primary : Theme.Plain).Sliced(Shapes.Capsule, track);
        var knob = track.Grow(-3);
        brush.Sprite(Shapes.Disc, knob with { x = Value ? knob.x + knob.width - knob.height : knob.x, width = knob.height });
    }

    private void Refresh()
    {
        if (Mark)
            Mark.SetActive(Value);
    }
}
