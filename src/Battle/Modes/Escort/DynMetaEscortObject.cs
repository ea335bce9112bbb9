namespace Skirmish.Battle;

/// <summary>The route of an escort cart.</summary>
public class DynMetaEscortObject : DynMeta
{
    /// <summary>The offset of the goal marker from the last cell.</summary>
    public IntVec2 TargetOffset = new(0, 2);

    /// <summary>Each segment except the last one ends at a checkpoint.</summary>
    public EscortNodeData[] Nodes = [];
}

public class EscortNodeData
{
    /// <summary>The battle time that this segment adds.</summary>
    public int TimeSec = 60;
    [MapPlace] public List<IntVec2> Path = [];
}
