using System.Numerics;

namespace Skirmish.Battle;

// Steps that point at something, show texts or highlights, and wait for input. A node is identified by the number that its template assigns
// to it for this guide, or by its path.

/// <summary>Shows a text in a speech bubble, optionally with a portrait.</summary>
public class GcTipsShowMeta : GuideClipMeta
{
    public TipsMode Mode = TipsMode.Portrait;
    public bool ShowContinue;

    /// <summary>The node next to which the text appears. Empty for a position on the screen.</summary>
    [NodePath] public string NodePath = "";
    public Pivot Pivot = Pivot.Center;
    public Vector2 Offset;
    [TextKey("Guide_")] public string Content = "";
}

public enum TipsMode { Normal, Portrait }

public class GcTipsHideMeta : GuideClipMeta;

/// <summary>Shows a character who says the text.</summary>
public class GcPortraitDialogMeta : GuideClipMeta
{
    [TextKey("Guide_")] public string Content = "";
    public Pivot Pivot = Pivot.Center;
    public Vector2 Offset;
    /// <summary>Pauses the battle until the player closes the text. If false, the text stays open and the guide continues.</summary>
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

/// <summary>Darkens the screen except for some nodes, and allows input for only one of them.</summary>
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

    /// <summary>The nodes to highlight instead of the button.</summary>
    [NodePath] public string[] HlGoPath = [];

    /// <summary>Blocks all other input.</summary>
    public bool LimitInput;
}

/// <summary>Waits until the player clicks anywhere or presses any key.</summary>
public class GcWaitScreenClickMeta : GuideClipMeta;

/// <summary>Waits until a node is visible, or no longer visible.</summary>
public class GcWaitNodeMeta : GuideClipMeta
{
    public bool Visable = true;
    [GuideMark] public uint NodeId;
    [NodePath] public string GoPath = "";
}

public class GcWaitCondtionMeta : GuideClipMeta { public ConditionRes Cond = new(); }

public class GcWaitTimeMeta : GuideClipMeta { public float Time = 1; }

/// <summary>Adds an image next to a node.</summary>
public class GcUIResAddMeta : GuideClipMeta
{
    public uint Id;
    [GuideMark] public uint NodeId;
    [NodePath] public string GoPath = "";
    public string Path = "";
    public Vector3 Offset;

    /// <summary>Number of levels above the node at which the image is attached.</summary>
    public int ParentDepth;
}

/// <summary>Adds an object to the map that exists only in the player's view.</summary>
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

/// <summary>Calls a method of a screen, like one of its buttons would.</summary>
public class GcInvokeMethodMeta : GuideClipMeta
{
    [NodePath] public string NodePath = "";
    public string Com = "";
    public string Method = "";
    public bool Static;
    public GcInvokeMethodParam[] Params = [];
}

/// <summary>Shows a role as if the player had just received it.</summary>
public class GcShowGotRoleMeta : GuideClipMeta { public uint RoleId; }
