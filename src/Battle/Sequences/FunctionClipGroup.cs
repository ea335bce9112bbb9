namespace Skirmish.Battle;

/// <summary>A group of clips that are enabled, disabled and triggered together.</summary>
public sealed class FunctionClipGroup
{
    public int Id;
    public bool Enable;
    public readonly List<IFunctionClipTick> Ticks = [];
}
