/*
 * Combines an attribute with a curve and a time, 1000 ms by default.
 */
namespace Skirmish.Battle;

public class AttrCurve
{
    public AttrType AttrType;
    public AttrParam AttrParam = AttrParam.Mul1;
    public int TimeMs = 1000;
    public CurveLine Curve = new();
}
