namespace Skirmish.Battle;

/// <summary>Stores several points around a position in consecutive slots.</summary>
public abstract class PointsClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : PointsClip<T, TMeta>, new()
    where TMeta : PointsClipMeta
{
    public sealed override void OnTick()
    {
        var count = Meta.Cnt.GetInt(Param);
        if (Meta.StoreIndex == FsParamIndex.Invalid || count < 1)
            return;

        var center = Meta.Pos.GetPos(Param);
        ReadParams(count);
        for (var i = 0; i < count; i++)
            Param.SetVector((int)Meta.StoreIndex + i, center + GetNextOffset());
    }

    /// <summary>Called before the first point is stored. Must read all parameters, because the points may overwrite their slots.</summary>
    protected abstract void ReadParams(int count);
    protected abstract Vector2d GetNextOffset();
}

public class PointsClipMeta : FunctionClipTickMeta
{
    public FsPosParam Pos = new();
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex StoreIndex;
}
