namespace Skirmish.Battle;

public class DecorationDefine
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public string[] ResPath = [];
}
