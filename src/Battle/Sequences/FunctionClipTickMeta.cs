namespace Skirmish.Battle;

/// <summary>Base class for the records of clips that act once.</summary>
public class FunctionClipTickMeta
{
    /// <summary>The clip acts at its start if true, and at its end if false.</summary>
    public bool Start = true;
}
