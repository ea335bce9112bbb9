namespace Skirmish.Engine;

/// <summary>A slider or progress bar with a value from 0 to 1. The player can only move it if it is interactable.</summary>
public sealed class Slider : Graphic, IPressed, IDragged, IFocused
{
    private const float Thickness = 8;
    private const float KeyStep = 0.05f;

    /// <summary>Raised on every change of the value, by the player or by code.</summary>
    public Handlers<float> Change { get; } = new();

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            Change.Raise(value);
        }
    }

    /// <summary>If false, it is a progress bar with the height of its node.</summary>
    public bool Interactable { get; set; } = true;

    public Color Bar { get; set; } = Theme.Primary;

    public Color Track { get; set; } = Theme.Raised;

    private float Knob => Interactable && SceneNode.Rectangle ? Math.Min(SceneNode.Rectangle.Size.Y, 2.5f * Thickness) : 0;

    void IPressed.OnPress(Pointer pointer) => MoveTo(pointer);

    void IPressed.OnRelease(Pointer pointer) { }

    void IDragged.OnDragBegin(Pointer pointer) { }

    void IDragged.OnDrag(Pointer pointer) => MoveTo(pointer);

    void IDragged.OnDragEnd(Pointer pointer) { }

    bool IFocused.OnKey(Key key)
    {
        if (!Interactable || key is not (Key.Left or Key.Right))
            return false;
        Value += key == Key.Left ? -KeyStep : KeyStep;
        return true;
    }

    protected override void Draw(in Brush brush, in Rect box)
    {
        var knob = Knob;
        var height = knob > 0 ? Math.Min(Thickness, box.height) : box.height;
        var track = new Rect(box.x, box.Center.Y - height / 2, box.width, height);
        var end = knob + (box.width - knob) * Value;
        brush.In(Track).Sliced(Shapes.Capsule, track);
        if (end > 0)
            brush.In(Bar).Sliced(Shapes.Capsule, track with { width = Math.Max(end, height) });
        if (knob > 0)
            brush.Sprite(Shapes.Disc, new(box.x + end - knob, box.Center.Y - knob / 2, knob, knob));
    }

    private void MoveTo(Pointer pointer)
    {
        if (!Interactable)
            return;
        var (box, knob) = (SceneNode.Rectangle!.Rect, Knob);
        Value = (pointer.PositionOn(SceneNode.Rectangle).X - box.x - knob / 2) / Math.Max(box.width - knob, 1);
    }
}
