/*
 * Copies the current positions of Cnt entities to consecutive slots, the first of which is Pos.
 */
namespace Skirmish.Battle;

/// <summary>Stores the positions of entities.</summary>
[ResMeta(typeof(FcGetEntityPosMeta))]
public sealed class FcGetEntityPos : FunctionClipTick<FcGetEntityPos, FcGetEntityPosMeta>
{
    public override void OnTick()
    {
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            // A missing entity leaves its slot unchanged, and those after it still use their own
            // offsets.
            if (Meta.Ent.GetEntity(Param, i) is { } entity)
                Param.SetVector((int)Meta.Pos + i, entity.Transform2D.Pos);
        }
    }
}

public class FcGetEntityPosMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex Pos;
}
