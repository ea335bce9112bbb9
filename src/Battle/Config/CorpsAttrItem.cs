namespace Skirmish.Battle;

/// <summary>The value that one point of a clan attribute adds.</summary>
public class CorpsAttrItem
{
    public AttrType Attr;
    public long Ratio;
}
