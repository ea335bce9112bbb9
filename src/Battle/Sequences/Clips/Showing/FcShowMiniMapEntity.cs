namespace Skirmish.Battle;

/// <summary>Shows an icon for entities on the minimap, until they are destroyed.</summary>
[ResMeta(typeof(FcShowMiniMapEntityMeta))]
public sealed class FcShowMiniMapEntity : FunctionClipTick<FcShowMiniMapEntity, FcShowMiniMapEntityMeta>
{
    public override void OnTick()
    {
        foreach (var entity in Meta.Ent.GetEntities(Param, Meta.Cnt))
            BattleHost.View.MapIcon(entity, Meta.IconRes, Meta.VisableCamp);
    }

    protected override void Warmup(FcShowMiniMapEntityMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.IconRes, skinId, 1);
}

public class FcShowMiniMapEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public FsIntParam Cnt = new() { Int = 1 };
    public string IconRes = "";

    /// <summary>The teams that see the icon, relative to the entity. None for all.</summary>
    public CampTypeMask VisableCamp;
}
