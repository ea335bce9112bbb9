namespace Skirmish.Battle;

public class ResAttrCurve
{
    public AttrCurve[] Curves = [];
}
