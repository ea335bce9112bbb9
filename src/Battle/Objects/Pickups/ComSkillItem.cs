namespace Skirmish.Battle;

/// <summary>A skill on the ground. Characters pick it up into a free slot by touch, or replace a skill by command.</summary>
[ResMeta(typeof(ResSkillItem))]
[DynMeta(typeof(SkillItemDynMeta))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComSkillItem : ComBase<ResSkillItem>
{
    private const uint MaxLevel = 3;
    private const int FirstUltimateSlot = 2;
    private const long DropRadius = FixedMath.One;
    private const long DropHeight = 2 * FixedMath.One;
    private const float EffectSeconds = 2;
    private const float Volume = 0.3f;

    private static readonly Predicate<Entity> IsSkillItem = item => GetFreeItem(item) != null;

    private readonly Action<Entity, CollisionPair> _onContact;

    public ComSkillItem() => _onContact = OnColliisionEvent;

    /// <summary>0 for none. Without a valid record the skill cannot be picked up.</summary>
    public uint SkillId { get; private set; }
    public SkillRes? SkillRes { get; private set; }
    public bool IsUltimate => SkillRes?.St == SkillType.Ultimate;

    /// <summary>
    /// Puts the skill into a slot. The charge starts empty, or with a fraction of the old skill's charge. The old skill is dropped.
    /// </summary>
    public void PickBy(Entity ent, int slotIdx)
    {
        if (Entity.Destroyed || SkillRes == null || ent.Skill is not { } skills || skills.GetSlot(slotIdx) is not { } slot
            || skills.AddSkill(SkillId, SkillRes.BaseId / 100 == ent.ResID) is not { } skill)
        {
            return;
        }

        skill.ResetState(true);
        var old = slot.DefaultSkill;
        if (old == null)
        {
            slot.SetDefault(skill);
        }
        else if (old.Res.ResId == SkillId)
        {
            // It is the same skill: the slot keeps the old instance, and the item is dropped again. The new instance stays without a slot.
            DropSkill(ent, old);
        }
        else
        {
            var charge = old.CurStoreCount * FixedMath.One + old.StoreRatio;
            skill.InitStoreRatio(FixedMath.FixMul(charge, Entity.GameContext.ModeCfgBase.SkillSwitchEnergyRatio));
            slot.SetDefault(skill);
            DropSkill(ent, old);
            skills.RemoveSkill(old);
        }

        Entity.DestroySelf();
        ShowPickup(ent);
    }

    /// <summary>Picks up the nearest skill that fits the slot.</summary>
    public static void PickSkillItem(Entity ent, int slotIdx)
    {
        ComSkillItem? nearest = null;
        var best = long.MaxValue;
        foreach (var candidate in ent.Physics2D!.MainCollider.GetInvertContactObjects<Entity>())
        {
            if (GetFreeItem(candidate) is not { } item || item.IsUltimate != slotIdx >= FirstUltimateSlot)
                continue;

            var distance = candidate.Transform2D.Pos.FastDistance(ent.Transform2D.Pos);
            if (distance < best)
                (nearest, best) = (item, distance);
        }

        nearest?.PickBy(ent, slotIdx);
    }

    public static ComSkillItem? FindNearestSkillItem(Entity ent) =>
        ent.Physics2D!.MainCollider.FindNearestInvertContactObject((uint)PhysicsLayer.MapObj, IsSkillItem)?.GetComponent<ComSkillItem>();

    /// <summary>Drops a skill item near the position.</summary>
    public static void Drop(GameContext ctx, uint resId, Vector2d pos, long radius, uint skillId)
    {
        var info = new EntityCreateInfo { ResId = resId, Pos = pos };
        info.AddMeta(new SkillItemDynMeta { SkillId = skillId });
        ctx.SpawnThrown(info, DropHeight, radius);
    }

    protected override void Warmup(ResSkillItem meta, uint skinId)
    {
        foreach (var item in meta.Skills)
            Warmupper.WarmupSkill(item.SkillId, skinId);

        Warmupper.WarmupArtRes(meta.Effect, skinId, 1);
        Warmupper.WarmupAudio(meta.Audio, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        SetSkill(createInfo.GetMeta<SkillItemDynMeta>()?.SkillId ?? Meta.GetRandId(Entity.GameContext));
        if (SkillRes != null && !IsUltimate && Entity.GameContext.ForceLv3SkillItem)
            RaiseLevel(SkillRes);

        Entity.Physics2D!.EntityCollisionEvent += _onContact;
    }

    protected override void OnUninitialize()
    {
        Entity.Physics2D!.EntityCollisionEvent -= _onContact;
        SkillRes = null;
    }

    /// <summary>The last digit of the id is the level, if the skill has a record for each level. If not, it stays as it is.</summary>
    private void RaiseLevel(SkillRes skill)
    {
        var id = skill.ResId / 10 * 10 + MaxLevel;
        if (ResMetaManager<SkillRes>.Instance.GetRes(id) is { Lvl: (int)MaxLevel } best && best.BaseId == skill.BaseId)
            SetSkill(id);
    }

    private void SetSkill(uint id)
    {
        SkillId = id;
        SkillRes = id == 0 ? null : ResMetaManager<SkillRes>.Instance.GetRes(id);
        if (id != 0 && SkillRes == null)
            Log.Warning($"error skill item: {id}");
    }

    private void OnColliisionEvent(Entity ent, CollisionPair pair)
    {
        if (!pair.InCollision || GetFreeItem(Entity) == null || ent.Unit is not ComPlayerUnit { IsAlive: true } || ent.Skill == null)
            return;

        var slot = FindEmptySlot(ent.Skill.Slots);
        if (slot >= 0)
            PickBy(ent, slot);
    }

    // The last slot is reserved for ultimate skills.
    private int FindEmptySlot(List<SkillSlot> slots)
    {
        if (slots.Count == 0)
            return -1;

        var last = slots.Count - 1;
        return IsUltimate
            ? slots.FindIndex(last, slot => slot.DefaultSkill == null)
            : slots.FindIndex(0, last, slot => slot.DefaultSkill == null);
    }

    private void DropSkill(Entity owner, Skill skill) =>
        Drop(Entity.GameContext, Entity.ResID, owner.Transform2D.Pos, DropRadius, skill.Res.ResId);

    private void ShowPickup(Entity ent)
    {
        BattleHost.View.Effect(new EffectCall(Meta.Effect, Entity.SkinId, EffectSeconds) { On = ent, Clip = true });
        BattleHost.View.Sound(new SoundCall(Meta.Audio, Entity.SkinId) { On = ent, Volume = Volume });
    }

    /// <summary>Returns null if the entity is no skill item, was destroyed, or is still in the air.</summary>
    private static ComSkillItem? GetFreeItem(Entity ent) =>
        ent.Destroyed || ent.Abnormity.Check(EntityAbnormityType.IgnoreCollision) ? null : ent.GetComponent<ComSkillItem>();
}
