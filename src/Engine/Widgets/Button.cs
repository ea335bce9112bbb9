namespace Skirmish.Engine;

/// <summary>Lets its node be clicked, and shows by a shade whether that works.</summary>
[AddedFor("Click")]
public sealed class Button : Control, IClicked
{
    public Handlers<Pointer> Click { get; } = new();

    /// <summary>Each of them clicks it too, while a pointer could.</summary>
    public Key[] Keys { get; set; } = [];

    void IClicked.OnClick(Pointer pointer)
    {
        if (Interactable)
            Click.Raise(pointer);
    }
}
