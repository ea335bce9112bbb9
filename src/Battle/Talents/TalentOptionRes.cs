namespace Skirmish.Battle;

public class TalentOptionRes
{
    public uint IconId;
    public string Name = "";
    public TalentTagType Tag = TalentTagType.Tag0;
    public string Desc = "";
    public string Desc2 = "";
    public TalentActionRes[] Acts = [];
    public TalentTaskRes Task = new();
}
