namespace Skirmish.Battle;

/// <summary>One temporary change of the layers that a body detects.</summary>
public sealed class LayerChangeInfo
{
    public bool Add;
    public uint Mask;
}
