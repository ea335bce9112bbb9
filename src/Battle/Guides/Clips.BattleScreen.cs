using System.Numerics;

namespace Skirmish.Battle;

// Steps that take the battle's screen apart and put it together again, and explain on it.

public class GcBattleUIHideMeta : GuideClipMeta;

public class GcBattleUIShowMeta : GuideClipMeta;

/// <summary>Only what the fighter needs stays.</summary>
public class GcBattleUIItemsHideMeta : GuideClipMeta;

public class GcSkillBtnHideMeta : GuideClipMeta { public int[] Btns = []; }

public class GcSkillBtnShowMeta : GuideClipMeta { public int[] Btns = []; }

/// <summary>The panel that says how the battle stands.</summary>
public class GcModeUICtrlMeta : GuideClipMeta { public bool Visable; }

public class GcBubbleTextShowMeta : GuideClipMeta
{
    public uint MapEntId;
    [TextKey("Guide_")] public string Content = "";
    public float ShowTime;
}

public class GcBubbleTextHideMeta : GuideClipMeta { public uint MapEntId; }

/// <summary>The way from the player to a place.</summary>
public class GcPathShowMeta : GuideClipMeta
{
    public uint Id = 1;
    public Vector2d EndPos;
}

public class GcPathHideMeta : GuideClipMeta { public uint Id; }

public class GcScreenIndicatorMeta : GuideClipMeta { public uint[] MapEntId = []; }

public class GcScrollRectLockMeta : GuideClipMeta
{
    [NodePath] public string NodePath = "";
    public bool X, Y;
}

public class GcSetScrollRectPosMeta : GuideClipMeta
{
    [NodePath] public string NodePath = "";
    [NodePath] public string ItemPath = "";
    public Vector2 Pos;
}

public class GcUIBlinkMeta : GuideClipMeta
{
    [GuideMark] public uint NodeId;
    [NodePath] public string GoPath = "";
    public float Itvl = 0.2f;
    public float Duration = 1;
}

/// <summary>Whether anything on the screens can be touched.</summary>
public class GcUIInputCtrlMeta : GuideClipMeta { public bool Enable; }

/// <summary>The battle stands still until the player has used this skill.</summary>
public class GcWaitSkillBtnClickMeta : GuideClipMeta
{
    public const string Effect = "AbRes/Guide/skill_button";

    public int BtnIdx;

    public override void Warmup() => Warmupper.WarmupArtRes(Effect, 0, 1);
}

/// <summary>Two fighters show how it is done, while the battle stands still.</summary>
public class GcAttackGuideDialogMeta : GuideClipMeta;
