namespace Skirmish.Battle;

public class ResSwitch
{
    /// <summary>The switch also turns on when its first target is in its "on" state.</summary>
    public bool Sync;
    public string OnAudio = "";
    public string OffAudio = "";
}
