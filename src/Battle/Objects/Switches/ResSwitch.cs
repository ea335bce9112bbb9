namespace Skirmish.Battle;

public class ResSwitch
{
    /// <summary>The switch also turns on when its first target is in the state for on.</summary>
    public bool Sync;
    public string OnAudio = "";
    public string OffAudio = "";
}
