namespace Skirmish.Engine;

/// <summary>Lets its node be clicked, and shows by a shade whether that works.</summary>
[AddedFor("Click")]
public sealed class Button : Control, IClicked
{
    public Handlers<Pointer> Click { get; } = new();

    /// <summary>Clicks it too, while a pointer could.</summary>
    public Key Key { get; set; }

    /// <summary>The same.</summary>
    public Key OtherKey { get; set; }

    void IClicked.OnClick(Pointer pointer)
    {
        if (Interactable)
            Click.Raise(pointer);
    }
}
