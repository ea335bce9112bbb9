namespace Skirmish.Battle;

/// <summary>Gives the entity a buff while it is near certain terrain.</summary>
[ResMeta(typeof(CrystalTerrainBuffMeta))]
public sealed class CrystalTerrainBuff : Crystal<CrystalTerrainBuffMeta>
{
    private bool _isActive;

    public override CrystalState State => _isActive ? CrystalState.Active : CrystalState.Inactive;

    public override void UpdateFrame() => SetActive(!IsDead && IsNear(Entity!));
    protected override void Warmup(CrystalTerrainBuffMeta meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffId, skinId);

    protected override void OnDetach() => SetActive(false);

    private bool IsNear(Entity entity)
    {
        var colliders = Context.CollisionMgr.GetCollidersIncircle(
            entity.Transform2D.Pos, Meta.Radius, (int)entity.CampId, CampCheckType.All, (uint)Meta.Mask);
        var isNear = colliders.Count > 0;
        colliders.RecycleToObjectPool();
        return isNear;
    }

    private void SetActive(bool isActive)
    {
        if (isActive)
            Entity!.Buff.EnsureBuff(Meta.BuffId, Entity.SkinId, Entity, Level + 1);
        else if (_isActive)
            Entity!.Buff.RemoveBuff(Meta.BuffId, Entity);

        _isActive = isActive;
    }
}

public class CrystalTerrainBuffMeta
{
    public long Radius = 500_000;
    public PhysicsLayer Mask = PhysicsLayer.Block;
    [ResId(typeof(BuffRes))] public uint BuffId;
}
