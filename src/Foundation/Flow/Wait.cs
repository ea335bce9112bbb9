namespace Skirmish.Foundation;

/// <summary>
/// What a routine may <c>yield return</c>: null for the next frame, one of these, or another iterator to go through first.
/// </summary>
public sealed class Wait
{
    private Wait(float seconds) => Length = seconds;

    /// <summary>Until the picture of this frame is drawn.</summary>
    public static readonly Wait EndOfFrame = new(0);

    internal float Length { get; }

    /// <summary>Scaled time; never less than until the next frame.</summary>
    public static Wait Seconds(float seconds) => new(seconds);
}
