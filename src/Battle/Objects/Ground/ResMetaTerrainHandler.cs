namespace Skirmish.Battle;

public class ResMetaTerrainHandler
{
    public BushHandleStrategy Bush = BushHandleStrategy.Hide;
    public HoleHandleStrategy Hole = HoleHandleStrategy.Avoid;
    public HoleHandleStrategy HoleDrop = HoleHandleStrategy.Damage;
    public BuffHandleStrategy Buff = BuffHandleStrategy.Effect;
}
