namespace Skirmish.Engine;

/// <summary>
/// Base class of clickable controls. They are brighter when hovered, darker when pressed, and translucent when disabled.
/// </summary>
public abstract class Control : Component, ITint, IPressed, IHovered
{
    private static readonly Color HighlightTint = new(1.15f, 1.15f, 1.15f);
    private static readonly Color PressedTint = new(0.8f, 0.8f, 0.8f);
    private static readonly Color DisabledTint = Color.White with { a = 0.45f };

    /// <summary>False to disable the control.</summary>
    public bool Interactable { get; set; } = true;

    protected bool IsHovered { get; private set; }

    protected bool IsPressed { get; private set; }

    Color ITint.Tint => !Interactable ? DisabledTint : IsPressed ? PressedTint : IsHovered ? HighlightTint : Color.White;

    void IPressed.OnPress(Pointer pointer)
    {
        IsPressed = true;
        OnPress(pointer);
    }

    void IPressed.OnRelease(Pointer pointer)
    {
        IsPressed = false;
        OnRelease(pointer);
    }

    void IHovered.OnEnter(Pointer pointer) => IsHovered = true;

    void IHovered.OnExit(Pointer pointer) => IsHovered = false;

    protected virtual void OnPress(Pointer pointer) { }

    protected virtual void OnRelease(Pointer pointer) { }

    protected override void OnDisable() => IsHovered = IsPressed = false;
}
