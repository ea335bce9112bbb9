namespace Skirmish.Client;

public sealed class GcCreateEntity : GuideAction<GcCreateEntityMeta>
{
    /// <summary>It can be found by the id of the settings later on.</summary>
    public static void Create(GcCreateEntityMeta meta, Vector2d pos, long angle)
    {
        if (GameStuff.GameContext is not { } battle)
            return;
        var info = new EntityCreateInfo { ResId = meta.ResId, CampId = meta.CampId, Pos = pos, Angle = angle };
        battle.Map.AddMapEntity(meta.MapEntId, battle.EntityMgr.CreateEntity(info));
    }

    protected override void Act() => Create(Meta, Meta.Pos, Meta.Angle);
}
