namespace Skirmish.Battle;

/// <summary>What each level adds to the ratio of an attribute.</summary>
public class MetaAttrUpgrade
{
    public AttrType AttrType;
    public long IncRatio;
}
