namespace Skirmish.Battle;

/// <summary>
/// Stores a random position in the square around the current safe area of the survival mode. It may be outside the circle.
/// </summary>
[ResMeta(typeof(FcRandomGetSafeAreaPosMeta))]
public sealed class FcRandomGetSafeAreaPos : FunctionClipTick<FcRandomGetSafeAreaPos, FcRandomGetSafeAreaPosMeta>
{
    public override void OnTick()
    {
        if (Context is not SurvivalModeContext mode)
            return;

        var (center, radius) = (mode.CurCenter, mode.CurRadius);
        var x = Context.Random.NextLong(center.x - radius, center.x + radius);
        var y = Context.Random.NextLong(center.y - radius, center.y + radius);
        Param.SetVector((int)Meta.StoreIdx, new Vector2d(x, y));
    }
}

public class FcRandomGetSafeAreaPosMeta : FunctionClipTickMeta
{
    public FsParamIndex StoreIdx;
}
