namespace Skirmish.Engine;

/// <summary>Makes everything below its node translucent, or lets pointers through all of it.</summary>
[AddedFor("Alpha", "Touch")]
public sealed class CanvasGroup : Component, ITint
{
    /// <summary>Even what cannot be seen at all keeps its room and is touched.</summary>
    public float Alpha { get; set; } = 1;

    public bool Touch { get; set; } = true;

    Color ITint.Tint => Color.White with { a = Alpha };
}
