namespace Skirmish.Battle;

/// <summary>Runs a calculation once.</summary>
public abstract class ComputeClip<T, TMeta, TItem> : FunctionClipTick<T, TMeta>
    where T : ComputeClip<T, TMeta, TItem>, new()
    where TMeta : ComputeClipMeta<TItem>
    where TItem : IComputeItem, new()
{
    public override void OnTick()
    {
        foreach (var item in Meta.Items)
            item?.Exec(Param);
    }
}

public class ComputeClipMeta<TItem> : FunctionClipTickMeta
    where TItem : IComputeItem, new()
{
    /// <summary>Run in order, so that each can read the results of the previous ones. Null items are ignored.</summary>
    public TItem?[] Items = [new()];
}

/// <summary>A step of a calculation.</summary>
public interface IComputeItem
{
    void Exec(FsParam p);
}
