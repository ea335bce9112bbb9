namespace Skirmish.Battle;

/// <summary>A box that drops one item of each group when it is opened, and then disappears.</summary>
[ResMeta(typeof(ResSupplyBox))]
public sealed class ComSupplyBox : ComTouchTask<ResSupplyBox>
{
    private const long Margin = FixedMath.One / 4;

    public Action? SpawnCallback;

    protected override uint RequiredMs => Meta.OpenTimeMs;

    protected override void Warmup(ResSupplyBox meta, uint skinId)
    {
        foreach (var group in meta.SpawnList)
        {
            foreach (var item in group.Ents)
                Warmupper.WarmupEntity(item.Id, skinId);
        }

        Warmupper.WarmupAudio(meta.SpawnAudio);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        SpawnCallback = null;
    }

    protected override bool Complete()
    {
        if (Meta.SpawnList is [])
            return true;

        foreach (var group in Meta.SpawnList)
        {
            var id = EntityIdWeight.GetRandId(group.Ents, Entity.GameContext.Random);
            if (id != 0)
                SpawnItem(id);
        }

        BattleHost.View.Sound(new SoundCall(Meta.SpawnAudio, 0) { On = Entity });
        SpawnCallback.Raise();
        return true;
    }

    private void SpawnItem(uint id)
    {
        var (context, pos) = (Entity.GameContext, Entity.Transform2D.Pos);
        var target = pos;
        if (Meta.MaxRadius > 0)
        {
            target += context.Random.NextPosInRadius(Meta.MinRadius, Meta.MaxRadius);
            target = context.Map.FindNearestPos(target, context.Map.CheckGridHasGround, Margin);
        }

        var info = new EntityCreateInfo { ResId = id, OwnerPlayer = Entity.OwnerPlayer, Owner = Entity, CampId = Entity.CampId, Pos = pos };
        if (context.EntityMgr.CreateEntity(info) is { } entity)
            context.Throw(entity, Meta.EjectHeight, target - pos, Entity);
    }
}
