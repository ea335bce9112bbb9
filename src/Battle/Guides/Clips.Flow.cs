namespace Skirmish.Battle;

// Steps that hold others, and the ends of a guide.

/// <summary>One after the other.</summary>
public class GcSeqMeta : GuideClipMeta
{
    public GuideClipRes[] Clips = [];

    public override GuideClipRes[][] Branches => [Clips];
}

/// <summary>All at once, until the last one is over.</summary>
public class GcParallelMeta : GcSeqMeta;

/// <summary>One after the other, again and again as long as the condition holds.</summary>
public class GcLoopMeta : GcSeqMeta { public ConditionRes Cond = new(); }

/// <summary>One after the other, beside everything that follows.</summary>
public class GcAsyncSeqMeta : GcSeqMeta { public uint Id; }

/// <summary>Ends what was started beside the others under this id.</summary>
public class GcStopClipMeta : GuideClipMeta { public uint Id; }

/// <summary>Breaks the guide off; it may begin again.</summary>
public class GcStopMeta : GuideClipMeta;

/// <summary>Tells the server that the player has done it, until the server has heard.</summary>
public class GcFinishGuideMeta : GuideClipMeta;

public class GcCheckConditionMeta : GuideClipMeta
{
    public ConditionRes Cond = new();
    public GuideClipRes[] True = [], False = [];

    public override GuideClipRes[][] Branches => [True, False];
}
