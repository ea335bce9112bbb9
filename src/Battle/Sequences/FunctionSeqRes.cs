namespace Skirmish.Battle;

[Resource("Metas/FunctionSeqRes", ".json", false, ResStorageType.Resources)]
public class FunctionSeqRes
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public FunctionClipGroupRes[] Groups = [];
    public FunctionClipRes[] Clips = [];
}
