namespace Skirmish.Engine;

/// <summary>Changes the opacity of everything below its node, or disables pointer events for it.</summary>
[AddedFor("Alpha", "Touch")]
public sealed class CanvasGroup : Component, ITint
{
    /// <summary>Invisible objects still take up space and receive pointer events.</summary>
    public float Alpha { get; set; } = 1;

    public bool Touch { get; set; } = true;

    Color ITint.Tint => Color.White with { a = Alpha };
}
