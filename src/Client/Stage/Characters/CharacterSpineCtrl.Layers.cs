namespace Skirmish.Client;

/// <content>Selects the default animations of the layers.</content>
public sealed partial class CharacterSpineCtrl
{
    private const byte AllLayers = 0xFF;
    private const string IdleFoot = "idle_down";
    private const string RunFoot = "run_down";
    private const string Common = "common01";

    private static readonly string[] IdleBody = ["idle01", "idle02", "idle03", "idle04", "idle05"];
    private static readonly string[] RunBody = ["run01", "run02", "run03", "run04", "run05"];

    // Bit masks with one bit per layer. A disabled layer keeps its dirty bit until it is enabled again.
    private byte _dirty;
    private byte _disabled;

    /// <summary>Resets all animations, for use with another entity.</summary>
    public void ResetAnims()
    {
        State?.ClearAll();
        ResetSlots();
        ReleaseLayers();
        _dirty = AllLayers;
        Paused = false;
    }

    /// <summary>Starts the default animations of all dirty layers that are enabled.</summary>
    public void UpdateAnimations()
    {
        var dirtyLayers = (byte)(_dirty & ~_disabled);
        if (dirtyLayers == 0 || State == null)
            return;
        // The feet come first, because the body is synchronized with them.
        for (var layer = AnimLayer.Foot; layer < AnimLayer.Count; layer++)
        {
            if ((dirtyLayers & Bit(layer)) != 0)
                Refresh(layer);
        }
        _dirty ^= dirtyLayers;
    }

    /// <summary>Updates the pose immediately instead of in the next frame.</summary>
    public void ForceRefresh()
    {
        UpdateAnimations();
        if (!SpineAnim)
            return;
        SpineAnim.Update(Clock.DeltaTime);
        SpineAnim.UpdateMesh();
    }

    private static byte Bit(AnimLayer layer) => (byte)(1 << (int)layer);

    private bool IsDisabled(AnimLayer layer) => (_disabled & Bit(layer)) != 0;

    private void SetDirty(AnimLayer layer) => _dirty |= Bit(layer);

    private void ReleaseLayers()
    {
        _disabled = 0;
        MainAnimPriority = 0;
    }

    private void RefreshMovement()
    {
        SetDirty(AnimLayer.Foot);
        if (!IsAttacking)
            SetDirty(AnimLayer.Body);
    }

    private void Refresh(AnimLayer layer)
    {
        switch (layer)
        {
            case AnimLayer.Foot:
                EnsureLooping(layer, IsMoving ? RunFoot : IdleFoot)?.TimeScale = IsMoving ? MoveSpeed / DefaultSpeed : 1;
                break;
            case AnimLayer.Body when IsAttacking && (AnimFlags & AnimFlag.LoopAttackAnim) != 0:
                if (Play(layer, Attacks[WeaponIndex][1], AnimMode.Loop) == null)
                    State!.Clear((int)layer);
                break;
            case AnimLayer.Body:
                var body = EnsureLooping(layer, (IsMoving ? RunBody : IdleBody)[WeaponIndex]);
                if (body != null && GetAnim(AnimLayer.Foot) is { } feet)
                    (body.Time, body.TimeScale) = (feet.Time, feet.TimeScale);
                break;
            case AnimLayer.Common when (AnimFlags & AnimFlag.SupportCommonLayer) != 0:
                Play(layer, Common, AnimMode.Loop);
                break;
            case AnimLayer.Extra1 or AnimLayer.Extra2 or AnimLayer.Extra3:
                State!.Clear((int)layer);
                break;
        }
    }

    /// <summary>Loops the animation. Does not restart it if it is already playing.</summary>
    private TrackEntry? EnsureLooping(AnimLayer layer, string animName)
    {
        if (GetAnim(layer)?.Animation.Name != GetRealAnimName(animName))
            Play(layer, animName, AnimMode.Loop);
        return GetAnim(layer);
    }
}
