namespace Skirmish.Battle;

/// <summary>The base of every record of a clip that acts once.</summary>
public class FunctionClipTickMeta
{
    /// <summary>Acts when the clip starts, else when it stops.</summary>
    public bool Start = true;
}
