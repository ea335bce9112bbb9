namespace Skirmish.Client;

/// <content>What the layers play when nobody asks for anything.</content>
public sealed partial class CharacterSpineCtrl
{
    private const byte AllLayers = 0xFF;
    private const string IdleFoot = "idle_down";
    private const string RunFoot = "run_down";
    private const string Common = "common01";

    private static readonly string[] IdleBody = ["idle01", "idle02", "idle03", "idle04", "idle05"];
    private static readonly string[] RunBody = ["run01", "run02", "run03", "run04", "run05"];

    // One bit a layer. What is switched off stays due until it is switched on again.
    private byte _dirty;
    private byte _disabled;

    /// <summary>Begins anew, for another entity.</summary>
    public void ResetAnims()
    {
        State?.ClearAll();
        ResetSlots();
        ReleaseLayers();
        _dirty = AllLayers;
        Paused = false;
    }

    /// <summary>Gives every layer that is due its animation.</summary>
    public void UpdateAnimations()
    {
        var due = (byte)(_dirty & ~_disabled);
        if (due == 0 || State == null)
            return;
        // The feet first: the body falls into their step.
        for (var layer = AnimLayer.Foot; layer < AnimLayer.Count; layer++)
        {
            if ((due & Bit(layer)) != 0)
                Refresh(layer);
        }
        _dirty ^= due;
    }

    /// <summary>Shows the pose at once, without waiting for the next frame.</summary>
    public void ForceRefresh()
    {
        UpdateAnimations();
        if (!SpineAnim)
            return;
        SpineAnim.Update(Clock.Step);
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

    private void RefreshSteps()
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
                Keep(layer, IsMoving ? RunFoot : IdleFoot)?.TimeScale = IsMoving ? MoveSpeed / DefaultSpeed : 1;
                break;
            case AnimLayer.Body when IsAttacking && (AnimFlags & AnimFlag.LoopAttackAnim) != 0:
                if (Play(layer, Attacks[WeaponIndex][1], AnimMode.Loop) == null)
                    State!.Clear((int)layer);
                break;
            case AnimLayer.Body:
                var body = Keep(layer, (IsMoving ? RunBody : IdleBody)[WeaponIndex]);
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

    /// <summary>Loops the animation; one that plays already goes on.</summary>
    private TrackEntry? Keep(AnimLayer layer, string animName)
    {
        if (GetAnim(layer)?.Animation.Name != GetRealAnimName(animName))
            Play(layer, animName, AnimMode.Loop);
        return GetAnim(layer);
    }
}
