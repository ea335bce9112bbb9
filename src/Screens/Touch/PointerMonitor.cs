namespace Skirmish.Screens;

/// <summary>Tracks whether the pointer is over its node or presses it, and changes the color of a graphic accordingly.</summary>
public sealed class PointerMonitor : Component, IPressed, IHovered
{
    [Optional] public Graphic TargetGraphic;
    public bool ColorTint = true;
    public Color DefaultColor = Color.White;
    public Color HoverColor = Color.White;
    public Color PressedColor = Color.White;

    public bool Hover { get; private set; }

    public bool Pressed { get; private set; }

    /// <summary>
    /// Time when the press began, in seconds of real time. Code that repeats an action while the node is pressed can increase it
    /// after each repetition.
    /// </summary>
    public float PressStartTime { get; set; }

    void IHovered.OnEnter(Pointer pointer) => Set(hover: true, Pressed);

    void IHovered.OnExit(Pointer pointer) => Set(hover: false, Pressed);

    void IPressed.OnPress(Pointer pointer)
    {
        PressStartTime = (float)Clock.RealTime;
        Set(Hover, pressed: true);
    }

    void IPressed.OnRelease(Pointer pointer) => Set(Hover, pressed: false);

    protected override void OnDisable() => Set(hover: false, pressed: false);

    private void Set(bool hover, bool pressed)
    {
        (Hover, Pressed) = (hover, pressed);
        if (ColorTint && TargetGraphic)
            TargetGraphic.Color = pressed ? PressedColor : hover ? HoverColor : DefaultColor;
    }
}
