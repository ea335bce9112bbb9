/*
 * Translates the state of a game entity into settings of SpineHelper, the controller of its
 * skeleton. OnInitialize resets that controller, publishes it in Ctrl.Cache and subscribes to the
 * unit's state changes, which start the birth and death animations; OnUninitialize withdraws it
 * and unsubscribes. In between, each UpdatePresentation reads the entity afresh: first
 * transparency, tint and hits, then, unless animations are paused, movement, facing and aim.
 */
namespace Skirmish.Client;

/// <summary>Displays a character with a skeleton: movement, aiming, hits and death.</summary>
public sealed class CharacterPerformer : EntityPerformer
{
    private const float HitFlashTime = 0.05f;
    private const float HiddenAlpha = 0.6f;

    private static readonly Color GhostTint = new(0.5f, 0.5f, 0.5f, 0.5f);

    [Optional] public CharacterSpineCtrl SpineHelper;

    private readonly Action<ComGameUnit, UnitState, UnitState> _onChangeState;
    private ComMoveInterpolation? _moveInterpolation;
    private float _weaponRotVel;
    /// <summary>
    /// Number of pauses still held. With two pauses and one resume it is 1, so the animations stay
    /// paused until the second resume.
    /// </summary>
    private int _pauseAnimCnt;
    private int _lastHitFrame;

    public CharacterPerformer() => _onChangeState = OnChangeState;

    /// <summary>Pauses the animations. Every call needs a matching call of <see cref="ResumeAnim"/>.</summary>
    public void PauseAnim() => SpineHelper.Paused = ++_pauseAnimCnt > 0;

    public void ResumeAnim() => SpineHelper.Paused = --_pauseAnimCnt > 0;

    public override void UpdatePresentation()
    {
        ShowAlpha();
        if (_entity.Unit is { } unit)
        {
            ShowSide(unit);
            SpineHelper.MixColor = GetMixColor(unit);
            PlayHitAnim(unit.LastBeAttackFrame);
        }
        // A paused character still fades, changes colour and reacts to hits, but keeps its facing,
        // aim and movement state.
        if (_pauseAnimCnt < 1)
            UpdateAnimState();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!SpineHelper)
            SpineHelper = SceneNode.GetOrAdd<CharacterSpineCtrl>();
    }

    protected override void OnInitialize()
    {
        SpineHelper.InBattle = true;
        SpineHelper.MixColor = Color.Clear;
        SpineHelper.Alpha = 1;
        // Pauses held during an earlier use must not carry over to the new entity.
        _pauseAnimCnt = 0;
        SpineHelper.ResetAnims();
        // Buff modifiers that hide bones or replace attachments reach the skeleton through this
        // field, and do nothing while it is null.
        Ctrl.Cache.Csc = SpineHelper;
        _moveInterpolation = _entity.GetComponent<ComMoveInterpolation>();
        if (_entity.Unit is not { } unit)
            return;

        // Hits from before this point count as already shown, so a model that appears late does
        // not play an old one.
        _lastHitFrame = unit.LastBeAttackFrame;
        unit.UnitStateChangeDelg += _onChangeState;
        if (unit.UnitState == UnitState.Dead)
            SpineHelper.PlayDeathAnim();
        else if (unit.UnitState == UnitState.Born)
            SpineHelper.PlayBornAnim();
    }

    protected override void OnUninitialize()
    {
        _entity.Unit?.UnitStateChangeDelg -= _onChangeState;
        _moveInterpolation = null;
        Ctrl.Cache.Csc = null;
        SpineHelper.Paused = false;
        SpineHelper.InBattle = false;
    }

    private void OnChangeState(ComGameUnit unit, UnitState oldState, UnitState newState)
    {
        if (newState == UnitState.Dead)
        {
            SpineHelper.PlayDeathAnim();
            return;
        }

        // Stop the death animation and update the position before the character appears again.
        if (oldState is UnitState.Dead or UnitState.DieEnd && newState != UnitState.DieEnd)
            SpineHelper.StopAnim("dead", AnimLayer.Main);
        if (newState != UnitState.Born)
            return;

        Ctrl.UpdatePresentation();
        SpineHelper.PlayBornAnim();
    }

    /// <summary>Draws an outline in the colour of the side, because both sides may use the same fighter.</summary>
    private void ShowSide(ComGameUnit unit)
    {
        // Null for units that are not player units, which therefore get no side colour.
        if (SpineHelper.SpineAnim)
            SpineHelper.SpineAnim.EdgeColor = unit is ComPlayerUnit ? CampColors.Of(_entity) : null;
    }

    private void ShowAlpha()
    {
        var isHidden = _entity.Abnormity.Check(EntityAbnormityType.Hidden) || _entity.Transform2D.Grid.IsBushGrid();
        var target = Ctrl.Cache.MixAlpha * (isHidden ? HiddenAlpha : 1);
        // Alpha moves towards the target by at most DeltaTime per update, so entering a bush fades
        // from 1 to 0.6 over 0.4 seconds instead of jumping.
        SpineHelper.Alpha = Math.Clamp(target, SpineHelper.Alpha - GameStuff.DeltaTime, SpineHelper.Alpha + GameStuff.DeltaTime);
    }

    private Color GetMixColor(ComGameUnit unit)
    {
        // Death overrides buff tints, the ghost tint and the hit flash.
        if (unit.UnitState is UnitState.Dead or UnitState.DieEnd)
            return Color.White;

        var color = Ctrl.Cache.MixColor;
        // The alpha of the buff colour is its weight: at 0 only the ghost tint shows, at 1 only
        // the buff colour. Only the player's own side sees this tint.
        if ((unit.UnitFlag & UnitTypeFlag.Ghost) != 0 && _entity.CampId == GameStuff.HostCamp)
            color = Color.Lerp(CampColors.Own * GhostTint, color, color.a);
        var hitTime = unit.LastBeAttackFrame * GameStuff.TimePerFrame;
        // A frame below 1 means that there is no hit to show. Otherwise the flash lasts 0.05
        // seconds: a hit at 2.00 shows until just before 2.05.
        if (unit.LastBeAttackFrame < 1 || GameStuff.LogicTotalTime - hitTime >= HitFlashTime)
            return color;

        // Characters of the player's side flash in the enemy's colour, and others in the friendly
        // one. The buff colour is again laid over it by its alpha.
        var flash = CampColors.Of(_entity.CampId == GameStuff.HostCamp ? CampColors.Enemy : CampColors.Friend);
        return Color.Lerp(flash with { a = 0.5f }, color, color.a);
    }

    /// <summary>Plays the hit animation, unless it is already running: restarting it on every hit would make the model jitter.</summary>
    private void PlayHitAnim(int hitFrame)
    {
        if (hitFrame <= _lastHitFrame)
            return;
        // Recorded even if the animation is still running, so a hit during that time is dropped,
        // not played later.
        _lastHitFrame = hitFrame;
        if (SpineHelper.GetAnim(AnimLayer.Expression) == null)
            SpineHelper.PlayAnim("hit", AnimMode.Once, AnimLayer.Expression);
    }

    private void UpdateAnimState()
    {
        var weapon = _entity.WeaponCtrl?.CurrentWeapon;
        var isAttacking = weapon is { IsAttacking: true } && !IsOver;
        // An attacking weapon decides the aim first, then an active skill that controls the
        // weapon's direction; otherwise the aim is zero and the character faces its movement.
        var aim = isAttacking ? weapon!.CurAtkDir.ToVector2() : SkillDir;
        var (moveDir, isMoving) = GetMovement();
        var facing = aim != default ? aim : moveDir;
        // Without any direction, the model keeps the side it last faced.
        if (facing != default)
            SceneNode.LocalScale = new(facing.X < 0 ? -1 : 1, 1, 1);
        if (aim == default && moveDir != default)
            SpineHelper.Dir = moveDir;

        // The model is mirrored if it looks to the left, so the aim is always to its right.
        aim.X = Math.Abs(aim.X);
        var hasBack = (SpineHelper.AnimFlags & CharacterSpineCtrl.AnimFlag.SupportBackDir) != 0;
        // The back is shown only if the skeleton supports it and the character moves while facing
        // upwards; a standing character shows its front.
        SpineHelper.Front = !(hasBack && isMoving && facing.Y > 0);
        SpineHelper.IsMoving = isMoving;
        if (isMoving)
            SpineHelper.MoveSpeed = FixedMath.FixToFloat(_entity.Attr.GetAttrValue(AttrType.MoveSpeed));
        SpineHelper.IsAttacking = isAttacking;
        SpineHelper.WeaponIndex = weapon?.AnimIdx ?? 0;
        Aim(aim);
    }

    /// <summary>After the end of the battle, characters stop moving and attacking.</summary>
    private bool IsOver => _entity.GameContext.Finished;

    private Vector2 SkillDir =>
        _entity.Skill?.ActiveSkill is { } skill && (skill.DisplayFlag & DisplayFlag.CtrlWeaponDir) != 0
            ? skill.CurrentDir.ToVector2()
            : default;

    /// <summary>
    /// The order matters: an entity that can't move, or a finished battle, gives a standing pose;
    /// local prediction then takes precedence over the logic's own movement; and interpolation
    /// counts as movement only when the logic reports none.
    /// </summary>
    private (Vector2 Dir, bool IsMoving) GetMovement()
    {
        var facing = _entity.Transform2D.Direction.ToVector2();
        if (_entity.Movable is not { CanMove: true } movable || IsOver)
            return (facing, false);
        if (Ctrl.PrePerformer is { } prediction)
            return (prediction.MoveDir.ToVector2(), !prediction.MoveDir.IsZero());
        if (movable.IsMoving)
            return (movable.MovingDir.ToVector2(), true);
        return _moveInterpolation is { IsInterpolation: true } correction
            ? (correction.InterpolationDir.ToVector2(), true)
            : (facing, false);
    }

    private void Aim(Vector2 dir)
    {
        // Without an aim, the weapon returns to 0 at once, and its velocity is cleared so that the
        // next aim starts from rest. Because the caller made X positive, angles stay between -π/2
        // and π/2: an aim of (-1, 1) arrives as (1, 1) and gives π/4. While DeltaTime is 0, the
        // angle is left as it is.
        if (dir == default)
            SpineHelper.WeaponRotAngle = _weaponRotVel = 0;
        else if (GameStuff.DeltaTime > 0)
            SpineHelper.WeaponRotAngle = Damping.Move(
                SpineHelper.WeaponRotAngle, MathF.Atan2(dir.Y, dir.X), ref _weaponRotVel, GameStuff.DeltaTime, GameStuff.DeltaTime);
    }
}
