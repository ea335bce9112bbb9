/*
 * Base for clips that compute one vector per tick, which the subclass supplies through GetVector.
 */
namespace Skirmish.Battle;

/// <summary>Stores a vector on the blackboard.</summary>
public abstract class VectorClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : VectorClip<T, TMeta>, new()
    where TMeta : VectorClipMeta
{
    public sealed override void OnTick()
    {
        // Without a valid slot GetVector is not even called, so subclasses must not rely on it for
        // side effects.
        if (Meta.StoreIndex != FsParamIndex.Invalid)
            Param.SetVector((int)Meta.StoreIndex, GetVector());
    }

    protected abstract Vector2d GetVector();
}

public class VectorClipMeta : FunctionClipTickMeta
{
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}
