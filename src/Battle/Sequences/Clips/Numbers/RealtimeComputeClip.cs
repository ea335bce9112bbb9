namespace Skirmish.Battle;

/// <summary>Runs a calculation in every frame.</summary>
public abstract class RealtimeComputeClip<T, TMeta, TItem> : FunctionClip<T, TMeta>
    where T : RealtimeComputeClip<T, TMeta, TItem>, new()
    where TMeta : RealtimeComputeClipMeta<TItem>
    where TItem : IComputeItem, new()
{
    public override void OnUpdate(int timeMs)
    {
        foreach (var item in Meta.Items)
            item?.Exec(Param);
    }
}

public class RealtimeComputeClipMeta<TItem>
    where TItem : IComputeItem, new()
{
    /// <summary>Run in order, so that each can read the results of the previous ones. Null items are ignored.</summary>
    public TItem?[] Items = [new()];
}
