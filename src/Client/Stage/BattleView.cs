/*
 * Turns the calls of the battle logic into visuals, camera shakes and sounds. Attach chooses a
 * visual for a logic object, while the Effect overloads place single effects after checking that
 * the followed side may see them. Damage passes the numbers on and adds a shake and a sound for
 * the local player's own hits. The helpers at the end convert fixed-point directions and scales
 * and decide on visibility. Nothing here changes the battle itself; GameStuff says whose view is
 * shown and whether the game is catching up.
 */
namespace Skirmish.Client;

/// <summary>Displays a battle and plays its sounds.</summary>
public sealed partial class BattleView : IBattleView
{
    private const float MinShake = 0.02f, MaxShake = 0.3f, ShakeTime = 0.15f;

    public IEntityView CreateEntityView(Entity entity) => new EntityPerformerCtrl();

    /// <summary>
    /// The first matching arm wins, so the order counts: an object that fits several types gets the
    /// visual of the topmost. Keep the general ISceneObjectClip below the specific clips. Null
    /// means that the object has no visual of its own.
    /// </summary>
    public IVisual? Attach(object owner) => owner switch
    {
        Terrain terrain => TerrainVisual.Create(terrain),
        Decoration decoration => TerrainVisual.Create(decoration),
        BornPoint home => BornPointPerformer.Create(home),
        WeaponEmit weapon => new JetVisual(weapon),
        WeaponLink weapon => new WeaponBeamVisual(weapon),
        Wind wind => WindVisual.Create(wind),
        Cloud cloud => CloudPerformer.Create(cloud),
        Rain rain => RainVisual.Create(rain),
        IAuras auras => new AurasVisual(auras),
        ComLink link => new LinkVisual(link),
        ComThrowBullet bullet => new LandingVisual(bullet),
        SkillDash skill => new ChargeVisual(skill),
        SkillChargeBullet skill => new ChargedShotVisual(skill),
        SkillEmit skill => new BeamVisual(skill),
        SkillHook skill => new HookVisual(skill),
        IBodyEffect effect => new BodyEffectVisual(effect),
        CrystalKillAttrGrow crystal => new CrystalLevelVisual(crystal),
        ISkillInputCopy copy => new CopiedAimVisual(copy),
        FcPlayCharacterAnim clip => new CharacterAnimVisual(clip),
        FcLockCamera clip => CameraLockVisual.Create(clip),
        FcShowMiniMapArea clip => MiniMapAreaVisual.Create(clip),
        FcRayCaster clip => new RayCasterVisual(clip),
        FcMoveGameObject clip => new MoveObjectVisual(clip),
        ISceneObjectClip clip => SceneObjectVisual.Create(clip),
        _ => null,
    };

    public void Effect(in EffectCall call)
    {
        // Skip effects if the frame rate is too low.
        if (GameStuff.VeryLowFps || call.Path is not { Length: > 0 } || !IsSeen(call))
            return;

        // The node of a hidden entity stays where it was last seen, but its attackers see their hits.
        var target = call.On?.Performer;
        // Must run before the effect is placed, because the effect hangs on this node and would
        // otherwise appear at the old spot.
        if (target is { IsVisable: false })
            target.ForceRefreshVisiability();

        var effect = GameStuff.ShowEffect(
            SkinUtility.Find<SceneNode>(call.Path, call.SkinId), target?.RootNode,
            SceneUtility.LogicToScenePos(call.Pos, call.Height), ScaleOf(call), RotationOf(call), call.Seconds, call.Clip);
        if (!effect)
            return;
        // The target is still hidden after the refresh, so the effect gets the default layer to be
        // drawn all the same.
        if (target is { IsVisable: false })
            effect.SetLayer(Layers.Default);
        // Camp colours and attack speed both come from the causer. Without one the effect stays as
        // it was created.
        if (call.By is not { } by)
            return;
        effect.ShowCamp(by.CampId);
        if (call.WithAttackAnim && effect.Get<AnimSpeedCtrl>() is { } speedCtrl)
            speedCtrl.SetSpeed(by.Performer?.AnimSpeed ?? 1);
    }

    /// <summary>
    /// Shows an effect described by metadata on an entity. The skin comes from the causer, but
    /// visibility and position from the entity that carries it.
    /// </summary>
    public void Effect(FnArtEffectMeta effect, Entity on, Entity by)
    {
        if (on.Performer is not { } performer || effect.Clip && !performer.IsActive
            || effect.CheckView && !on.Transform2D.IsGridVisable(GameStuff.LockCamp))
            return;

        var path = SkinUtility.Find<SceneNode>(effect.ResPath, by.SkinId);
        // Node and height belong together: the height must be measured in the space of the node
        // that becomes the parent. With a height factor of 0.5 and a performer 2 high, the effect
        // sits 1 above the node.
        var (parent, height) = effect.AttachScale ? (performer.RootNode, performer.Height) : (performer.ScaleNode, performer.LocalHeight);
        var (pos, scale) = (new Vector3(0, effect.Height * height, 0), effect.Scale);
        // A detached effect stays where it began. It therefore needs a scene position instead of a
        // local one, and the entity's scale has to be multiplied in, since no parent passes it on.
        if (!effect.Attach)
        {
            parent = GameStuff.DynRoot;
            pos = SceneUtility.LogicToScenePos(on.Transform2D.Pos) + new Vector3(0, effect.Height * performer.Height, 0);
            if (effect.AttachScale)
                scale *= FixedMath.FixToFloat(on.Transform2D.Scale);
        }

        var effectNode = GameStuff.ShowEffect(path, parent, pos, new(scale), Quaternion.Identity, effect.Time, clip: false);
        if (effectNode)
            effectNode.ShowCamp(by.CampId);
    }

    /// <summary>
    /// A call without For shakes the camera for everyone, otherwise only for that entity's player.
    /// With At the shake also gets a place on the map.
    /// </summary>
    public void Shake(in ShakeCall call)
    {
        var camera = BattleCamera.Instance;
        if (!camera || GameStuff.IsCatchingUp || call.For != null && call.For != GameStuff.HostEntity)
            return;

        if (call.At == null)
            camera.AddShake(call.Radius, call.Seconds);
        else
            camera.AddShake(call.At.Transform2D.Pos.ToVector2(), call.Radius, call.Seconds);
    }

    public void Damage(ComGameUnit unit, in AttackInfo info)
    {
        GameStuff.ShowAttackInfo(unit, info);
        // The numbers are shown for any unit, but shake and sound are only for the local player's
        // entity, and only for real damage outside of catching up.
        if (unit.Entity == GameStuff.HostEntity && info.Damage > 0 && !GameStuff.IsCatchingUp)
            ShowHostHit(unit, info.Damage);
    }

    public void Heal(ComGameUnit unit, long amount, Entity? causer) => GameStuff.ShowRecover(unit, amount, causer);

    public void Score(Entity entity, int score) => GameStuff.ShowScore(entity, score);

    /// <summary>Shakes the camera and plays a sound when the local player is hit. More damage causes a stronger shake.</summary>
    private void ShowHostHit(ComGameUnit unit, long damage)
    {
        // Both values become floats before the division, as whole numbers would give 0 for most
        // hits. Losing a quarter of the maximum gives 0.02 + 0.28 * 0.25 = 0.09; a hit beyond the
        // maximum is capped at 0.3.
        var fraction = Math.Min(1, FixedMath.FixToFloat(damage) / FixedMath.FixToFloat(unit.HpAttr.MaxValue));
        GameWorld.Instance.GameCamera.AddShake(MinShake + (MaxShake - MinShake) * fraction, ShakeTime);
        PlayHurtSound();
    }

    /// <summary>
    /// The two modes are tested as one pattern, so the zero check holds for both. A zero direction
    /// has no angle and leaves the effect unrotated.
    /// </summary>
    private static Quaternion RotationOf(in EffectCall call) =>
        call.DirMode is DirMode.Rotate or DirMode.RotateFlip && !call.Dir.IsZero()
            ? Quaternion.CreateFromAxisAngle(Vector3.UnitZ, FixedMath.FixToFloat(call.Dir.ToAngle()))
            : Quaternion.Identity;

    /// <summary>Flips the effect if it points to the left and its mode allows that.</summary>
    private static Vector3 ScaleOf(in EffectCall call)
    {
        var scale = FixedMath.FixToFloat(call.Scale);
        // Only directions with a negative x are flipped. FlipX mirrors the effect sideways.
        // RotateFlip has already turned it by the angle, which would leave it upside down when
        // pointing left, so it mirrors y instead.
        return call.Dir.x >= 0 ? new(scale) : call.DirMode switch
        {
            DirMode.FlipX => new(-scale, scale, scale),
            DirMode.RotateFlip => new(scale, -scale, scale),
            _ => new(scale),
        };
    }

    /// <summary>
    /// Camp 0 means that the effect is for all sides. An effect without an entity is judged by its
    /// position. On an entity, the performer must be active, and either visible or hit by the
    /// followed side; a hidden target with no causer shows nothing.
    /// </summary>
    private static bool IsSeen(in EffectCall call) =>
        (call.Camp == 0 || call.Camp == GameStuff.LockCamp)
        && (call.On == null
            ? IsNoticed(call.By, call.Pos)
            : call.On.Performer is { IsActive: true } performer && (performer.IsVisable || call.By?.CampId == GameStuff.LockCamp));

    /// <summary>Actions of the followed player's own side are noticed at any position.</summary>
    private static bool IsNoticed(Entity? causer, Vector2d pos) =>
        causer == null || causer.CampId == GameStuff.LockCamp || GameStuff.CheckPosVisable(pos);
}
