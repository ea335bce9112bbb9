namespace Skirmish.Battle;

/// <summary>What one point of a clan attribute adds.</summary>
public class CorpsAttrItem
{
    public AttrType Attr;
    public long Ratio;
}
