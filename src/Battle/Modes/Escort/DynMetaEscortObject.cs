namespace Skirmish.Battle;

/// <summary>The way of an escorted cart.</summary>
public class DynMetaEscortObject : DynMeta
{
    /// <summary>From the last cell to the mark of the goal.</summary>
    public IntVec2 TargetOffset = new(0, 2);

    /// <summary>Each but the last ends at a check point.</summary>
    public EscortNodeData[] Nodes = [];
}

public class EscortNodeData
{
    /// <summary>Battle time that comes with this part of the way.</summary>
    public int TimeSec = 60;
    [MapPlace] public List<IntVec2> Path = [];
}
