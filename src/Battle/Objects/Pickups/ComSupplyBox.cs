namespace Skirmish.Battle;

/// <summary>A box that throws out what is in it, one thing of each group, and is gone.</summary>
[ResMeta(typeof(ResSupplyBox))]
public sealed class ComSupplyBox : ComTouchTask
{
    private const long Margin = FixedMath.One / 4;

    public Action? SpawnCallback;

    private ResSupplyBox _meta = null!;

    protected override uint NeedMs => _meta.OpenTimeMs;

    public override void Warmup(object? resMeta, uint skinId)
    {
        if (resMeta is not ResSupplyBox meta)
            return;

        foreach (var group in meta.SpawnList)
        {
            foreach (var item in group.Ents)
                Warmupper.WarmupEntity(item.Id, skinId);
        }

        Warmupper.WarmupAudio(meta.SpawnAudio);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        base.OnInitialize(resMeta, createInfo);
        _meta = (ResSupplyBox)resMeta!;
        SpawnCallback = null;
    }

    protected override void OnUninitialize() => _meta = null!;

    protected override bool Complete()
    {
        if (_meta.SpawnList is [])
            return true;

        foreach (var group in _meta.SpawnList)
        {
            var id = EntityIdWeight.GetRandId(group.Ents, Entity.GameContext.Random);
            if (id != 0)
                ThrowOut(id);
        }

        BattleHost.View.Sound(new SoundCall(_meta.SpawnAudio, 0) { On = Entity });
        SpawnCallback.Raise();
        return true;
    }

    private void ThrowOut(uint id)
    {
        var (context, pos) = (Entity.GameContext, Entity.Transform2D.Pos);
        var goal = pos;
        if (_meta.MaxRadius > 0)
        {
            goal += context.Random.NextPosInRadius(_meta.MinRadius, _meta.MaxRadius);
            goal = context.Map.FindNearestPos(goal, context.Map.CheckGridHasGround, Margin);
        }

        var info = new EntityCreateInfo { ResId = id, OwnerPlayer = Entity.OwnerPlayer, Owner = Entity, CampId = Entity.CampId, Pos = pos };
        if (context.EntityMgr.CreateEntity(info) is { } entity)
            context.Throw(entity, _meta.EjectHeight, goal - pos, Entity);
    }
}
