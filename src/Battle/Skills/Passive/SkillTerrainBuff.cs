/*
 * Supplies the condition and the buff id for ConditionBuffSkill: IsMet scans the map cells around
 * the owner and holds as soon as one of them matches the terrain mask.
 */
namespace Skirmish.Battle;

/// <summary>Gives its owner a buff while certain terrain is near.</summary>
[ResMeta(typeof(SkillTerrainBuffMeta))]
public sealed class SkillTerrainBuff : ConditionBuffSkill
{
    protected override uint BuffResId => Meta.BuffResId;

    protected override bool IsMet
    {
        get
        {
            var cell = FixedMathUtility.ToIntVec2(Entity.Transform2D.Pos);
            // The upper bounds are exclusive, hence the + 1. At x = 5 with Dist = 1 the arguments
            // 4 and 7 cover cells 4, 5 and 6. The area is a square, so diagonal cells count as
            // well.
            var cells = Entity.GameContext.Map.GetRect(
                cell.x - Meta.Dist, cell.y - Meta.Dist, cell.x + Meta.Dist + 1, cell.y + Meta.Dist + 1);
            foreach (var grid in cells)
            {
                if (PhysicsUtility.Check(grid.Mask, Meta.Mask))
                    return true;
            }

            return false;
        }
    }

    private SkillTerrainBuffMeta Meta => (SkillTerrainBuffMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffResId, skinId);
    }
}

public class SkillTerrainBuffMeta
{
    public PhysicsLayer Mask;

    /// <summary>The maximum distance in cells. 0 for the owner's own cell.</summary>
    public int Dist;
    [ResId(typeof(BuffRes))] public uint BuffResId;
}
