namespace Skirmish.Battle;

public class ResAttrRecorder
{
    public bool Parent;
    public AttrType[] AttrTypes = [];
    public int TimeMs = 5000;
    public bool ResetOnRevive = true;
}
