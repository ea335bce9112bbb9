namespace Skirmish.Foundation;

/// <summary>
/// The values that a routine may <c>yield return</c>: null to wait for the next frame, one of these, or another iterator to run
/// first.
/// </summary>
public sealed class Wait
{
    private Wait(float seconds) => Length = seconds;

    /// <summary>Waits until this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new(0);

    internal float Length { get; }

    /// <summary>Waits for scaled time, but at least until the next frame.</summary>
    public static Wait Seconds(float seconds) => new(seconds);
}
