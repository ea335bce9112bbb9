namespace Skirmish.Battle;

/// <summary>Gives entities an icon on the small map. It lives as long as they do.</summary>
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

    /// <summary>Who sees it, as seen from the entity; none for all.</summary>
    public CampTypeMask VisableCamp;
}
