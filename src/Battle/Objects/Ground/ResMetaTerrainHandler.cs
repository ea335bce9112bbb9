namespace Skirmish.Battle;

public class ResMetaTerrainHandler
{
    /// <summary>
    /// Unused. Only kept for existing records: <see cref="ComTransform2D.CanHideInBush"/> decides whether bushes hide the entity.
    /// </summary>
    public BushHandleStrategy Bush = BushHandleStrategy.Hide;
    public HoleHandleStrategy Hole = HoleHandleStrategy.Avoid;

    /// <summary>What happens if the entity is over a hole at the end of a forced movement.</summary>
    public HoleHandleStrategy HoleDrop = HoleHandleStrategy.Damage;
    public BuffHandleStrategy Buff = BuffHandleStrategy.Effect;
}
