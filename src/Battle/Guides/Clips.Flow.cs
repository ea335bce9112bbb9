namespace Skirmish.Battle;

// Steps that contain other steps, and steps that end a guide.

/// <summary>Runs the steps in order.</summary>
public class GcSeqMeta : GuideClipMeta
{
    public GuideClipRes[] Clips = [];

    public override GuideClipRes[][] Branches => [Clips];
}

/// <summary>Runs the steps at the same time and waits for all of them.</summary>
public class GcParallelMeta : GcSeqMeta;

/// <summary>Repeats the steps in order while the condition is true.</summary>
public class GcLoopMeta : GcSeqMeta { public ConditionRes Cond = new(); }

/// <summary>Runs the steps in order, in parallel to the steps that follow this one.</summary>
public class GcAsyncSeqMeta : GcSeqMeta { public uint Id; }

/// <summary>Stops the <see cref="GcAsyncSeqMeta"/> with this id.</summary>
public class GcStopClipMeta : GuideClipMeta { public uint Id; }

/// <summary>Aborts the guide. It can start again.</summary>
public class GcStopMeta : GuideClipMeta;

/// <summary>Reports to the server that the guide is completed, and retries until the server confirms it.</summary>
public class GcFinishGuideMeta : GuideClipMeta;

public class GcCheckConditionMeta : GuideClipMeta
{
    public ConditionRes Cond = new();
    public GuideClipRes[] True = [], False = [];

    public override GuideClipRes[][] Branches => [True, False];
}
