namespace Skirmish.Battle;

/// <summary>Shuffles consecutive slots.</summary>
[ResMeta(typeof(FcParamDisorderMeta))]
public sealed class FcParamDisorder : FunctionClipTick<FcParamDisorder, FcParamDisorderMeta>
{
    // This shuffle is not uniform, because each index is swapped with any index of the list. Do not correct it: all clients must get the
    // same result.
    public override void OnTick()
    {
        var (first, count) = ((int)Meta.StartIdx, Meta.Cnt.GetInt(Param));
        for (var i = 0; i < count; i++)
            Param.Swap(Meta.Type, first + i, first + Context.Random.NextInt(count));
    }
}

public class FcParamDisorderMeta : FunctionClipTickMeta
{
    public FsParamType Type;
    public FsParamIndex StartIdx;
    public FsIntParam Cnt = new() { Int = 1 };
}
