namespace Skirmish.Battle;

public class CrystalAttrModifyInfo
{
    public AttrType AttrType;
    public long ChangeVal;
    public long MaxAbsChangeVal;
}
