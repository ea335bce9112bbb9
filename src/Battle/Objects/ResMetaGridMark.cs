namespace Skirmish.Battle;

public class ResMetaGridMark
{
    public string ComType = "ComPhysics2D";
    public GridMarkType Type = GridMarkType.Block;
    public long Ext;
}
