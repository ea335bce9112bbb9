using System.Numerics;

namespace Skirmish.Battle;

// Steps that explain: they point, speak, light something up, and wait for the player's hand. A node is named by the number that
// its template gives it for this guide, or by its path.

/// <summary>Says something in a bubble, or lets somebody say it.</summary>
public class GcTipsShowMeta : GuideClipMeta
{
    public TipsMode Mode = TipsMode.Portrait;
    public bool ShowContinue;

    /// <summary>Beside it; empty for a place on the screen.</summary>
    [NodePath] public string NodePath = "";
    public Pivot Pivot = Pivot.Center;
    public Vector2 Offset;
    [TextKey("Guide_")] public string Content = "";
}

public enum TipsMode { Normal, Portrait }

public class GcTipsHideMeta : GuideClipMeta;

/// <summary>Somebody speaks, and the battle waits until the player has read it.</summary>
public class GcPortraitDialogMeta : GuideClipMeta
{
    [TextKey("Guide_")] public string Content = "";
    public Pivot Pivot = Pivot.Center;
    public Vector2 Offset;
    public bool ClickClose = true;
}

public class GcHandShowMeta : GuideClipMeta
{
    public Pivot Pivot = Pivot.Center;
    public Vector2 Offset;
    public bool Right;
}

public class GcHandHideMeta : GuideClipMeta;

public class GcIconTipsShowMeta : GuideClipMeta
{
    public Pivot Pivot = Pivot.Center;
    public Vector2 Offset;
    [TextKey("Guide_")] public string Content = "";
    public bool Left;
}

public class GcIconTipsHideMeta : GuideClipMeta;

/// <summary>Darkens the screen around some things, and lets only one of them be touched.</summary>
public class GcUIHighlightAreaCtrlMeta : GuideClipMeta
{
    public bool Visable;
    [NodePath] public string InputGoPath = "";
    [NodePath] public string[] HlGoPath = [];
    public bool Flash;
}

public class GcWaitBtnClickMeta : GuideClipMeta
{
    [GuideMark] public uint NodeId;
    [NodePath] public string GoPath = "";
    public bool HighLight;

    /// <summary>What is lit in place of the button.</summary>
    [NodePath] public string[] HlGoPath = [];

    /// <summary>Nothing else can be pressed.</summary>
    public bool LimitInput;
}

/// <summary>Until the player presses anywhere.</summary>
public class GcWaitScreenClickMeta : GuideClipMeta;

/// <summary>Until something can be seen, or no longer.</summary>
public class GcWaitNodeMeta : GuideClipMeta
{
    public bool Visable = true;
    [GuideMark] public uint NodeId;
    [NodePath] public string GoPath = "";
}

public class GcWaitCondtionMeta : GuideClipMeta { public ConditionRes Cond = new(); }

public class GcWaitTimeMeta : GuideClipMeta { public float Time = 1; }

/// <summary>Puts a picture beside something on a screen.</summary>
public class GcUIResAddMeta : GuideClipMeta
{
    public uint Id;
    [GuideMark] public uint NodeId;
    [NodePath] public string GoPath = "";
    public string Path = "";
    public Vector3 Offset;

    /// <summary>So many steps above the node it is hung up.</summary>
    public int ParentDepth;
}

/// <summary>Puts a thing on the map that only the player sees.</summary>
public class GcArtResAddMeta : GuideClipMeta
{
    public uint Id;
    public string Path = "";
    public Vector2 Pos;

    public override void Warmup() => Warmupper.WarmupArtRes(Path, 0, 1);
}

public class GcArtResRemoveMeta : GuideClipMeta { public uint Id; }

public class GcHandleRedPointMeta : GuideClipMeta { public string RedPointName = ""; }

public class GcInvokeMethodParam
{
    public TypeEnum Type;
    public string Val = "";
}

/// <summary>Does what a button of a screen would do.</summary>
public class GcInvokeMethodMeta : GuideClipMeta
{
    [NodePath] public string NodePath = "";
    public string Com = "";
    public string Method = "";
    public bool Static;
    public GcInvokeMethodParam[] Params = [];
}

/// <summary>Shows a fighter as one that the player has just got.</summary>
public class GcShowGotRoleMeta : GuideClipMeta { public uint RoleId; }
