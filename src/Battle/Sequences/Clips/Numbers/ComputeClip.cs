namespace Skirmish.Battle;

/// <summary>Calculates once.</summary>
public abstract class ComputeClip<T, TMeta, TItem> : FunctionClipTick<T, TMeta>
    where T : ComputeClip<T, TMeta, TItem>, new()
    where TMeta : ComputeClipMeta<TItem>
    where TItem : IComputeItem, new()
{
    public override void OnTick()
    {
        foreach (var item in Meta.Items)
            item.Exec(Param);
    }
}

public class ComputeClipMeta<TItem> : FunctionClipTickMeta
    where TItem : IComputeItem, new()
{
    /// <summary>One after the other: each may read what those before it stored.</summary>
    public TItem[] Items = [new()];
}

/// <summary>One step of a calculation.</summary>
public interface IComputeItem
{
    void Exec(FsParam p);
}
