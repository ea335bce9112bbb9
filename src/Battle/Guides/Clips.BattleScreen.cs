using System.Numerics;

namespace Skirmish.Battle;

// Steps that hide, show and explain parts of the battle screen.

public class GcBattleUIHideMeta : GuideClipMeta;

public class GcBattleUIShowMeta : GuideClipMeta;

/// <summary>Hides everything except what is needed to fight.</summary>
public class GcBattleUIItemsHideMeta : GuideClipMeta;

public class GcSkillBtnHideMeta : GuideClipMeta { public int[] Btns = []; }

public class GcSkillBtnShowMeta : GuideClipMeta { public int[] Btns = []; }

/// <summary>Shows or hides the panel with the state of the mode, and the indicators at the edge of the screen.</summary>
public class GcModeUICtrlMeta : GuideClipMeta { public bool Visable; }

public class GcBubbleTextShowMeta : GuideClipMeta
{
    public uint MapEntId;
    [TextKey("Guide_")] public string Content = "";
    public float ShowTime;
}

public class GcBubbleTextHideMeta : GuideClipMeta { public uint MapEntId; }

/// <summary>Shows a path from the player to a position.</summary>
public class GcPathShowMeta : GuideClipMeta
{
    public uint Id = 1;
    public Vector2d EndPos;
}

public class GcPathHideMeta : GuideClipMeta { public uint Id; }

/// <summary>Has no effect. Kept because guides may contain it.</summary>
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

/// <summary>Enables or disables mouse and touch input, except for the button that skips the guide.</summary>
public class GcUIInputCtrlMeta : GuideClipMeta { public bool Enable; }

/// <summary>Pauses the battle until the player has used this skill.</summary>
public class GcWaitSkillBtnClickMeta : GuideClipMeta
{
    public const string Effect = "AbRes/Guide/skill_button";

    public int BtnIdx;

    public override void Warmup() => Warmupper.WarmupArtRes(Effect, 0, 1);
}

/// <summary>Pauses the battle and shows an animation of two fighters that explains how to attack.</summary>
public class GcAttackGuideDialogMeta : GuideClipMeta;
