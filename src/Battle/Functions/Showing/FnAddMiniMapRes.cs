/*
 * Resolves the entity chosen by the settings and passes its position at that moment to the view.
 */
namespace Skirmish.Battle;

/// <summary>Marks the position of an entity on the minimap for some time.</summary>
[ResMeta(typeof(FnAddMiniMapResMeta))]
public sealed class FnAddMiniMapRes : Function<FnAddMiniMapResMeta>
{
    protected override bool Exec(FnAddMiniMapResMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // An executor is required even if Pos selects the target.
        if (executor == null || GameCommon.GetEntity(meta.Pos, executor, target) is not { } entity)
            return false;

        // Time is scaled by 1000 and the fraction cut off, so the default 2 becomes 2000.
        BattleHost.View.MapMark(entity.Transform2D.Pos, meta.ResPath, (int)(meta.Time * 1000));
        return true;
    }

    protected override void Warmup(FnAddMiniMapResMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.ResPath, skinId, 1);
}

public class FnAddMiniMapResMeta
{
    public EntitySelection Pos = EntitySelection.Target;
    public string ResPath = "";
    public float Time = 2;
}
