using System.Numerics;

namespace Skirmish.Battle;

// Steps that change entities on the map, and control the camera. Entity id 0 is the entity that the player controls.
// Times are in seconds.

public class GcCreateEntityMeta : GuideClipMeta
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public uint CampId;
    public Vector2d Pos;
    [FixedRad] public long Angle;

    /// <summary>The id by which later steps refer to the entity.</summary>
    public uint MapEntId;

    public override void Warmup() => Warmupper.WarmupEntity(ResId, 0);
}

/// <summary>
/// Creates several entities at random positions on the border of a rectangle. Its size is half of <see cref="AreaSize"/>, and its lower
/// left corner is at <see cref="GcCreateEntityMeta.Pos"/> plus this size.
/// </summary>
public class GcRandomCreateEntityMeta : GcCreateEntityMeta, ICheckedRecord
{
    public Vector2d AreaSize;

    /// <summary>Not used. The positions are always on the border.</summary>
    public bool Edge = true;
    public bool FaceToCenter;
    public int Cnt = 1;

    public IEnumerable<string> FindProblems()
    {
        if (AreaSize.x < 0 || AreaSize.y < 0 || AreaSize.IsZero())
            yield return "AreaSize must not be zero or negative";
    }
}

public class GcDestroyEntityMeta : GuideClipMeta { public uint MapEntId; }

public class GcEntityMoveMeta : GuideClipMeta
{
    public uint MapEntId;
    public MoveMode Mode;

    /// <summary>A direction or a position, depending on <see cref="Mode"/>.</summary>
    public Vector2d VecParam;

    /// <summary>The id of the entity to follow.</summary>
    public uint UParam;
    public bool WaitFinish;
}

public class GcEntityBlinkMeta : GuideClipMeta
{
    public uint EntId;
    public float Itvl = 0.2f;
    public float Duration = 1;
}

/// <summary>Enables or disables a component, for example <c>ComMovement</c>.</summary>
public class GcEntityComCtrlMeta : GuideClipMeta
{
    public uint MapEntId;
    [TypeSelector(typeof(ComBase))] public string ComType = "";
    public bool Enable;
}

public class GcBuffAddMeta : GuideClipMeta
{
    public uint MapEntId;
    [ResId(typeof(BuffRes))] public uint BuffId;

    public override void Warmup() => Warmupper.WarmupBuff(BuffId, 0);
}

public class GcBuffRemoveMeta : GuideClipMeta
{
    public uint MapEntId;
    [ResId(typeof(BuffRes))] public uint BuffId;
}

/// <summary>Casts a skill of the first entity with this id that can cast it.</summary>
public class GcCastSkillMeta : GuideClipMeta
{
    public uint MapEntId;
    public int SlotIdx;
    public uint TargetEntId;
}

/// <summary>Sets the number of stored charges, and the progress of the next one.</summary>
public class GcSetSkillStateMeta : GuideClipMeta
{
    public uint MapEntId;
    public int SlotIdx;
    public int StoreCnt;
    public long Ratio;
}

public class GcCameraLockEntityMeta : GuideClipMeta
{
    public float SmoothTime = 0.5f;
    public uint[] MapEntIds = [];
}

public class GcCameraLockPosMeta : GuideClipMeta
{
    public float SmoothTime = 0.5f;
    public Vector2 Pos, Size;
}

public class GcCameraMoveMeta : GuideClipMeta
{
    public Vector2 Pos;
    public float Speed = 3;
}

public class GcCameraUnlockMeta : GuideClipMeta;

/// <summary>Limits the camera to a rectangle, or removes the limit.</summary>
public class GcSetCameraRectMeta : GuideClipMeta
{
    public bool Valid;
    public Vector2 Min, Max;
}
