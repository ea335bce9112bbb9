namespace Skirmish.Battle;

/// <summary>Mixes a run of slots.</summary>
[ResMeta(typeof(FcParamDisorderMeta))]
public sealed class FcParamDisorder : FunctionClipTick<FcParamDisorder, FcParamDisorderMeta>
{
    // Each place draws from the whole run, also from the places before it: clients agree on that, however uneven it is.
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
