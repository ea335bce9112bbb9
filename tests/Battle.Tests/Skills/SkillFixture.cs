namespace Skirmish.Battle.Tests;

/// <summary>A caster of camp 1 at (5, 10) with 1000 hit points, and skills that the tests create for it.</summary>
public abstract class SkillFixture : BattleFixture
{
    protected const long One = FixedMath.One;
    protected const int FrameMs = 40;
    protected const uint Unit = 900200;
    protected const uint Buff = 900201;
    protected const uint Summon = 900202;
    protected const uint Bullet = 900203;

    private uint _lastId = 900210;

    protected SkillFixture(MapConfig? map = null)
        : base(map ?? OpenMap())
    {
        var body = CircleBody(PhysicsLayer.Unit, addBody: true);
        body.TargetMask = PhysicsLayer.Unit;
        Define(
            Unit,
            Com<ComTransform2D>(new ResMetaTransform2D { Height = One }),
            Com<ComPhysics2D>(body),
            Com<ComMovement>(new ResMetaMovement { Speed = 4 * One }),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 1000 * One, UnitFlag = UnitTypeFlag.Monster, DestroyOnDead = false }),
            Com<ComWeaponCtrl>(),
            Com<ComSkill>(new SkillResMeta { SlotCnt = 1 }));
        Define(
            Summon,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One, UnitFlag = UnitTypeFlag.Battery }));
        Define(
            Bullet,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Bullet)),
            Com<ComMovement>(new ResMetaMovement { Speed = 5 * One }),
            Com<ComDirBullet>(new ResDirBullet { MaxDistance = 8 * One }));
        Save(Buff, new BuffRes { ResId = Buff, Acts = [new() { LifeTimeMs = 0 }] });
        Caster = CreateUnit(5, camp: 1);
    }

    protected Entity Caster { get; }
    protected IEnumerable<Entity> Bullets => FindAll(Bullet);
    protected IEnumerable<Entity> Summons => FindAll(Summon);

    protected Entity CreateUnit(long x, long y = 10, uint camp = 2) => Create(Unit, x * One, y * One, camp);

    protected IEnumerable<Entity> FindAll(uint resId) =>
        Context.EntityMgr.EntityList.Where(ent => ent.ResID == resId && !ent.Destroyed);

    /// <summary>Creates a skill for the caster, or for another owner.</summary>
    protected T AddSkill<T>(object? meta = null, int cdMs = 1000, Entity? owner = null)
        where T : Skill
    {
        Save(++_lastId, SkillRecord<T>(_lastId, meta, cdMs));
        return (T)(owner ?? Caster).Skill!.AddSkill(_lastId, true)!;
    }

    protected static SkillRes SkillRecord<T>(uint id, object? meta, int cdMs)
        where T : Skill
    {
        var res = new SkillRes { ResId = id, CdMs = cdMs };
        res.SetType(typeof(T));
        res.Meta = meta ?? res.Meta;
        return res;
    }

    /// <summary>Sends an input to the skill, aimed to the right or at a target.</summary>
    protected static SkillInputResult Press(Skill skill, SkillInputType type = SkillInputType.Press, Entity? target = null) =>
        skill.ProcessInput(new SkillInput { Type = type, DirAxis = Vector2d.Right, TargetId = target?.ID ?? 0 });

    protected void RunMs(int ms) => Run(ms / FrameMs);

    /// <summary>Reduces the health of the target, so that tests can check which functions have run.</summary>
    protected static FunctionRes[] ReduceHp(long hp) => [Fn<FnReduceHp>(new FnReduceHpMeta { Value = hp * One })];

    /// <summary>In tenths, because multipliers cause small rounding errors.</summary>
    protected long Speed => Caster.Attr.GetAttrValue(AttrType.MoveSpeed) * 10 / One;

    protected static long GetLostHp(Entity entity) => 1000 - entity.Unit!.HpAttr.Value / One;

    internal static void Hit(
        Entity victim, Entity? attacker, long damage, AttackFlag flag = 0, DamageType type = DamageType.Physical)
    {
        var info = new AttackInfo(attacker, damage * One, 0, type, flag, canKill: true);
        victim.Unit!.BeAttack(ref info);
    }
}
