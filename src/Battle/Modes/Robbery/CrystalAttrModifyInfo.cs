namespace Skirmish.Battle;

public class CrystalAttrModifyInfo
{
    public AttrType AttrType;

    /// <summary>The change for each point of the mode score.</summary>
    public long ChangeVal;

    /// <summary>Limit for the whole change. 0 for no limit.</summary>
    public long MaxAbsChangeVal;
}
