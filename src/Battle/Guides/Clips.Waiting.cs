namespace Skirmish.Battle;

// Steps that wait for something in a battle, or choose by it. 0 is whom the player steers.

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

/// <summary>Again and again until the battle is won.</summary>
public class GcLoopWaitBattleWinMeta : GcSeqMeta;

/// <summary>Again and again until somebody's life is below or above.</summary>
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
    public uint Id = 1;
    public Vector2d Pos;
    public long Radius = FixedMath.Half;
}

/// <summary>Until the player has crossed a line.</summary>
public class GcWaitPlayerToPos2Meta : GuideClipMeta
{
    public bool Horizontal = true;
    public bool Greater = true;
    public long Pos;
}

public class GcWaitSkillValidMeta : GuideClipMeta { public int BtnIdx; }

/// <summary>Until the battle is over and its end was shown. Then the guide says where to go.</summary>
public class GcWaitBattleEndMeta : GuideClipMeta;

public class GcWaitEnterBattleMeta : GuideClipMeta;

public class GcWaitPlayerBornMeta : GuideClipMeta;

public class GcWaitPlayerEnterCtrlAreaMeta : GuideClipMeta;

public class GcWaitPlayerMoveMeta : GuideClipMeta;
