namespace Skirmish.Battle;

public class ResSwitch
{
    public bool Sync;
    public string OnAudio = "";
    public string OffAudio = "";
}
