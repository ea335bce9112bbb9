/*
 * Lets an AiPlayer bot play a player's character while the owner is not in control. CanAiControl
 * says when that applies, AiStart creates or resumes the bot, AiUpdate drives it, and AiStop only
 * pauses it, so one bot serves until the unit is uninitialized. Birth, revival, death and added
 * buffs are passed on to the game context or the owning player.
 */
namespace Skirmish.Battle;

/// <summary>A player's character. It is controlled by the player, or by a bot if the player is not in control.</summary>
[ResMeta(typeof(ResPlayerUnit))]
[RequireCom(typeof(ComMovement))]
public sealed class ComPlayerUnit : ComGameUnit
{
    private readonly Action<Buff, Entity?, bool> _onAddBuff;

    public ComPlayerUnit() => _onAddBuff = OnAddBuff;

    /// <summary>The bot. Null until it is needed.</summary>
    public AiPlayer? AI { get; private set; }

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Role;

    /// <summary>
    /// False without an owner player, and for an entity that is not the one the player currently
    /// controls.
    /// </summary>
    protected override bool CanAiControl => Entity.OwnerPlayer is { IsCtrling: false } player && player.CtrlEntity == Entity;

    protected override void OnUnitInitialize(EntityCreateInfo createInfo)
    {
        AI = null;
        Entity.Buff.BuffAddDelg += _onAddBuff;
    }

    protected override void OnUnitUninitialize()
    {
        Entity.Buff.BuffAddDelg -= _onAddBuff;
        if (AI == null)
            return;

        AI.Uninitialize();
        // The bot goes back to AiScirpt only after it was uninitialized, and the reference is
        // dropped so that AiStart allocates a new one.
        AiScirpt.Recycle(AI);
        AI = null;
    }

    protected override void AiStart()
    {
        if (AI == null)
        {
            AI = (AiPlayer)AiScirpt.Alloc(Entity.GameContext.PlayerAiScriptType)!;
            AI.Initialize(Entity);
        }

        ReleaseInput();
        AI.IsStarted = true;
    }

    protected override void AiStop()
    {
        AI!.IsStarted = false;
        // Gives the weapon back the player's own attack setting. Without an owner player, auto
        // attack is turned off.
        Entity.WeaponCtrl?.SetAutoAttack(Entity.OwnerPlayer?.WeaponAtkType == WeaponAtkType.Auto, null, 0);

        // The player may already hold the button. After this release, the next update presses it again, and the weapon fires.
        Entity.WeaponCtrl?.IsPressed = false;
        Move?.StopMove();
    }

    protected override void AiUpdate()
    {
        var interval = GameConfig.Instance.AIPlayerConfig.AiFreshItvl.GetVal(Entity.OwnerPlayer!.AiLvl);
        // The interval is in frames and must be exceeded: with 3 and a last update at frame 10,
        // the next one runs at frame 14.
        if (FrameSynchr.CurrentFrame - LastAiUpdateFrame <= interval)
            return;

        LastAiUpdateFrame = FrameSynchr.CurrentFrame;
        Entity.WeaponCtrl?.AutoAtkTarget = CurrentAttackTarget;
        AI!.Update();
    }

    protected override void InitOnBorn()
    {
        base.InitOnBorn();
        Entity.GameContext.OnPlayerUnitBorn(this);
        // Units born in frame 0 are there from the start, so they show no rebirth effect.
        if (FrameSynchr.CurrentFrame == 0)
            return;

        BattleHost.View.Effect(new EffectCall(GameConfig.Instance.RebirthEffect, 0, 5) { On = Entity });
        BattleHost.View.Sound(new SoundCall(GameConfig.Instance.RebirthAudio, 0) { On = Entity });
    }

    protected override void OnRevive()
    {
        var buffId = Entity.GameContext.PlayerReviveBuffId;
        if (buffId != 0)
            Entity.Buff.AddBuff(buffId, Entity.SkinId, Entity, 1, 0);

        Entity.OwnerPlayer?.ProcessRevive();
    }

    protected override void OnDeath(DeathReason reason, Entity? causer)
    {
        // Only the death of the player's role entity is reported to the player.
        if (Entity.OwnerPlayer is { } player && player.RoleEntity == Entity)
            player.ProcessBeKilled(reason, causer);

        base.OnDeath(reason, causer);
    }

    /// <summary>Players who weakened or supported the character are recorded for assists.</summary>
    private void OnAddBuff(Buff buff, Entity? source, bool readd)
    {
        if (buff.Res.BuffType == BuffType.Default || source?.OwnerPlayer is not { } player)
            return;

        if (buff.Res.BuffType == BuffType.Negative)
            Entity.OwnerPlayer?.RecordObstructByPlayer(player);
        else
            Entity.OwnerPlayer?.RecordAssistByPlayer(player);
    }
}
