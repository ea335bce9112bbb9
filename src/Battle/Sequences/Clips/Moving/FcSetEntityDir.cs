/*
 * Gives all entities selected by Ent and Cnt the angle that Dir yields. Dir is evaluated again for
 * each entity, after the previous one has been turned.
 */
namespace Skirmish.Battle;

/// <summary>Turns entities in a direction.</summary>
[ResMeta(typeof(FcSetEntityDirMeta))]
public sealed class FcSetEntityDir : FunctionClipTick<FcSetEntityDir, FcSetEntityDirMeta>
{
    public override void OnTick()
    {
        foreach (var entity in Meta.Ent.GetEntities(Param, Meta.Cnt))
            entity.Transform2D.SetAngle(Meta.Dir.GetAngle(Param), null);
    }
}

public class FcSetEntityDirMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public FsIntParam Cnt = new() { Int = 1 };
    public FsDirParam Dir = new();
}
