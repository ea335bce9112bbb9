/*
 * Changed compares the skill's state with what is shown: it starts or stops the animations when
 * charging begins or ends, and adds or removes this object as a lock target of the camera. Release
 * undoes both, whatever state the skill is in.
 */
namespace Skirmish.Client;

/// <summary>Displays the charging and holding of a shot. Moves the camera so that the local player can see the range.</summary>
public sealed class ChargedShotVisual(SkillChargeBullet skill) : IVisual, ICameraLock
{
    private const string DefaultRunAnim = "run_down";
    private const float SmoothTime = 0.3f;

    private readonly Entity _owner = skill.Entity;
    private readonly SkillChargeBulletMeta _meta = skill.Meta;
    private bool _isCharging;

    public int CameraLockPriority => 1;

    public CameraLockInfo CameraLockInfo
    {
        get
        {
            // Half of the way to the maximum range, so the camera centres between the owner and
            // the farthest point of the shot.
            var halfRange = skill.TargetDir.FixMul(skill.CastDistance) / 2;
            var radius = _owner.Unit is ComPlayerUnit unit ? FixedMath.FixToFloat(unit.UnitMeta.CameraRadius) : 0;
            // At least half the cast distance: a distance of 10 and a camera radius of 4 give
            // Max(4, 5) = 5.
            return new(
                SmoothTime, null, SceneUtility.LogicToScenePos(_owner.Transform2D.Pos + halfRange),
                new(Math.Max(radius, FixedMath.FixToFloat(skill.CastDistance) / 2)));
        }
    }

    public void Changed()
    {
        SetCharging(skill.IsCharging);
        // The camera stays locked during the shot as well, although the charging animations have
        // ended by then.
        ControlCamera((skill.IsCharging || skill.IsShooting) && _owner == GameStuff.HostEntity);
    }

    public void Release()
    {
        SetCharging(false);
        ControlCamera(false);
    }

    private void ControlCamera(bool enabled)
    {
        var camera = BattleCamera.Instance;
        if (!camera)
            return;

        if (enabled)
            camera.AddLockTarget(this);
        else
            camera.RemoveLockTarget(this);
    }

    private void SetCharging(bool isCharging)
    {
        // Without a model the flag keeps its old value, so a later call of Changed can still start
        // the animations.
        if (isCharging == _isCharging || _owner.Performer?.Cache is not { } model)
            return;

        _isCharging = isCharging;
        if (isCharging)
            StartAnims(model);
        else
            StopAnims(model);
    }

    private void StartAnims(EntityPerformerCtrlCache model)
    {
        if (_meta.RunAnim.Length > 0)
            model.AddAnimOverride(DefaultRunAnim, _meta.RunAnim);

        if (_meta.ChargeAnim.Length == 0)
            return;

        // The mask leaves out the foot layer. The looping animation is given the end time of the
        // charging one, or 0 if that did not play.
        var charging = model.PlayMainAnim(_meta.ChargeAnim, AnimMode.Clamp, ~AnimLayerMask.Foot, 0, 0);
        if (_meta.KeepAnim.Length > 0)
            model.PlayMainAnim(_meta.KeepAnim, AnimMode.Loop, ~AnimLayerMask.Foot, charging?.EndTime ?? 0, 0);
    }

    private void StopAnims(EntityPerformerCtrlCache model)
    {
        if (_meta.RunAnim.Length > 0)
            model.RemoveAnimOverride(DefaultRunAnim, _meta.RunAnim);

        // Skip empty names, because they would stop all animations.
        foreach (var anim in (ReadOnlySpan<string>)[_meta.ChargeAnim, _meta.KeepAnim])
        {
            if (anim.Length > 0)
                model.StopAnim(anim, AnimLayer.Main);
        }
    }
}
