namespace Skirmish.Battle;

/// <summary>The increase of an attribute's ratio per level.</summary>
public class MetaAttrUpgrade
{
    public AttrType AttrType;
    public long IncRatio;
}
