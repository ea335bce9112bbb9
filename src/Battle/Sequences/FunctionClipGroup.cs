namespace Skirmish.Battle;

/// <summary>Clips that are switched together, and those of them that can be triggered.</summary>
public sealed class FunctionClipGroup
{
    public int Id;
    public bool Enable;
    public readonly List<IFunctionClipTick> Ticks = [];
}
