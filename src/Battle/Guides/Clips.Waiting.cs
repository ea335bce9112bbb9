namespace Skirmish.Battle;

// Steps that wait for an event in a battle, or choose steps by its state. Entity id 0 is the entity that the player controls.

public class GcCheckHpMeta : GuideClipMeta
{
    public uint EntId;
    public bool Smaller = true;
    public long HpRatio = FixedMath.One;
    public GuideClipRes[] True = [], False = [];

    public override GuideClipRes[][] Branches => [True, False];
}

public class GcCheckBattleResultMeta : GuideClipMeta
{
    public GuideClipRes[] Win = [], Lose = [];

    public override GuideClipRes[][] Branches => [Win, Lose];
}

/// <summary>Repeats the steps until the battle is won.</summary>
public class GcLoopWaitBattleWinMeta : GcSeqMeta;

/// <summary>Repeats the steps until an entity's health is below or above the ratio.</summary>
public class GcLoopWaitHpMeta : GcSeqMeta
{
    public uint EntId;
    public bool Smaller = true;
    public long HpRatio = FixedMath.One;
}

public class GcWaitHpMeta : GuideClipMeta
{
    public uint EntId;
    public bool Smaller = true;
    public long HpRatio = FixedMath.One;
}

public class GcWaitBeAttackMeta : GuideClipMeta { public uint MapEntId; }

public class GcWaitBuffMeta : GuideClipMeta
{
    public uint EntId;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public bool Active = true;
}

public class GcWaitEntityCreateMeta : GuideClipMeta { public uint MapEntId; }

public class GcWaitEntityDestroyMeta : GuideClipMeta { public uint[] MapEntIds = []; }

public class GcWaitEntityToBushMeta : GuideClipMeta { public uint MapEntId; }

public class GcWaitPlayerToPosMeta : GuideClipMeta
{
    public bool ShowPath = true;
    /// <summary>The id of the displayed path.</summary>
    public uint Id = 1;
    public Vector2d Pos;
    public long Radius = FixedMath.Half;
}

/// <summary>Waits until the x coordinate of the player's position, or y if it is not horizontal, is above or below a limit.</summary>
public class GcWaitPlayerToPos2Meta : GuideClipMeta
{
    public bool Horizontal = true;
    public bool Greater = true;
    public long Pos;
}

public class GcWaitSkillValidMeta : GuideClipMeta { public int BtnIdx; }

/// <summary>Waits until the player leaves the battle after its end. The following steps decide where the player goes.</summary>
public class GcWaitBattleEndMeta : GuideClipMeta;

public class GcWaitEnterBattleMeta : GuideClipMeta;

public class GcWaitPlayerBornMeta : GuideClipMeta;

public class GcWaitPlayerEnterCtrlAreaMeta : GuideClipMeta;

public class GcWaitPlayerMoveMeta : GuideClipMeta;
