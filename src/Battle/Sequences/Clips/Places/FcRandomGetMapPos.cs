/*
 * Asks the map for a random ground position once per requested point and writes the results to
 * consecutive slots from StoreIdx on.
 */
namespace Skirmish.Battle;

/// <summary>Stores random positions on the ground.</summary>
[ResMeta(typeof(FcRandomGetMapPosMeta))]
public sealed class FcRandomGetMapPos : FunctionClipTick<FcRandomGetMapPos, FcRandomGetMapPosMeta>
{
    public override void OnTick()
    {
        var count = Meta.Cnt.GetInt(Param);
        // A count of zero or less stores nothing, so the slots keep their old values.
        for (var i = 0; i < count; i++)
            Param.SetVector((int)Meta.StoreIdx + i, Context.Map.GetRandomPosOnGround(null));
    }
}

public class FcRandomGetMapPosMeta : FunctionClipTickMeta
{
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex StoreIdx;
}
