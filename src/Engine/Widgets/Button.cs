namespace Skirmish.Engine;

/// <summary>Makes its node clickable. Changes its shade depending on its state.</summary>
[AddedFor("Click")]
public sealed class Button : Control, IClicked
{
    public Handlers<Pointer> Click { get; } = new();

    /// <summary>Keyboard shortcuts. They only work while the button can be clicked.</summary>
    public Key[] Keys { get; set; } = [];

    void IClicked.OnClick(Pointer pointer)
    {
        if (Interactable)
            Click.Raise(pointer);
    }
}
