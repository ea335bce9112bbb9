namespace Skirmish.Client;

public sealed class GcCreateEntity : GuideAction<GcCreateEntityMeta>
{
    /// <summary>Also registers the entity under the id from the settings, so that later steps can find it.</summary>
    public static void Create(GcCreateEntityMeta meta, Vector2d pos, long angle)
    {
        if (GameStuff.GameContext is not { } battle)
            return;
        var info = new EntityCreateInfo { ResId = meta.ResId, CampId = meta.CampId, Pos = pos, Angle = angle };
        battle.Map.AddMapEntity(meta.MapEntId, battle.EntityMgr.CreateEntity(info));
    }

    protected override void Act() => Create(Meta, Meta.Pos, Meta.Angle);
}
