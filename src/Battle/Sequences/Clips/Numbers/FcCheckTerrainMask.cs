namespace Skirmish.Battle;

/// <summary>Checks whether the terrain at a position is on any of the given layers.</summary>
[ResMeta(typeof(FcCheckTerrainMaskMeta))]
public sealed class FcCheckTerrainMask : ConditionClip<FcCheckTerrainMask, FcCheckTerrainMaskMeta>
{
    protected override bool IsMet() => (Context.Map.GetTerrainMask(Meta.Pos.GetPos(Param)) & Meta.Mask) != 0;
}

public class FcCheckTerrainMaskMeta : ConditionClipMeta
{
    public FsPosParam Pos = new();
    public PhysicsLayer Mask;
}
