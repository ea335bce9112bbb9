/*
 * Builds a fighter whose talent levels hold one option each, then checks the order of choices,
 * tasks and effects in attacks. Option, Attack and Act assemble the talent data, and CreateFighter
 * registers it, creates the fighter for the shared player and raises him to level 3. Tasks listen
 * to the callbacks of that player, so the tests invoke these directly instead of staging kills.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The talents of a fighter at the highest of three levels.</summary>
public sealed class TalentTests : SkillFixture
{
    private const uint Fighter = 900301;

    private readonly BattlePlayer _player;

    public TalentTests() => _player = AddPlayer(1, 1);

    [Fact]
    public void Talents_are_chosen_in_the_order_of_their_levels_when_they_are_unlocked()
    {
        // With a step of 2, a fighter of level 3 has unlocked two of the three talent levels.
        var talents = CreateFighter(lvlStep: 2, Option(Attack(One)), Option(Attack(One)), Option(Attack(One)));
        // Ignored, because level 1 is still open: no level counts as chosen and its choice stays
        // -1.
        talents.SetChoice(2, 0);
        Assert.Equal((2, 0, -1), (talents.ValidLvl, talents.ChoosedLvl, talents.GetChoice(1)));

        talents.SetChoice(1, 0);
        // The level has no option 5, but the choice is accepted and gives nothing. The choice for
        // level 3 is ignored since that level is locked, so the attack is 100 plus the 100 of
        // level 1.
        talents.SetChoice(2, 5);
        talents.SetChoice(3, 0);
        Assert.Equal((2, 5, true, 200), (talents.ChoosedLvl, talents.GetChoice(2), talents.CheckChoice(1, 0), GetAttack(talents)));
    }

    [Fact]
    public void A_task_gives_bonuses_for_its_progress_and_its_completion_until_death()
    {
        var option = Option();
        // Each point of progress adds 10 percent attack, and completion adds another 100.
        option.Task = new() { TotalProgress = 5, ResetOnDeath = true, Acts = [Attack(0, One / 10)], FinishActs = [Attack(One)] };
        option.Task.SetType(typeof(TtKillAssist));
        var talents = CreateFighter(lvlStep: 1, option);
        talents.RandomChooseTalent();

        _player.KillCallback!(_player, _player);
        // One kill counts as two points: 2 of 5 is a ratio of 0.4, and the attack rises by 2 * 10
        // percent.
        Assert.Equal((120, 400_000), (GetAttack(talents), talents.GetTask(1, 0)!.CurProgressRatio));
        _player.AssistCallback!(_player, _player);
        _player.KillCallback(_player, _player);
        _player.KillCallback(_player, _player);
        // Progress stops at 5 although the last kill exceeds it: 100 + 5 * 10 + 100 = 250.
        Assert.Equal((250, true), (GetAttack(talents), talents.GetTask(1, 0)!.Finished));

        talents.Entity.Unit!.GoDie(DeathReason.Hp, null);
        Assert.Equal((100, 0), (GetAttack(talents), talents.GetTask(1, 0)!.CurPrgress));
        Context.EntityMgr.DestroyEntity(talents.Entity);
        Run(1);
        // The task must remove its handler with the entity, or the player would go on calling a
        // destroyed fighter.
        Assert.Null(_player.KillCallback);
    }

    [Fact]
    public void Talents_can_double_every_third_attack_and_heal_the_attacker()
    {
        var talents = CreateFighter(
            1,
            Option(Act<TaAttackModify>(new TaAttackModifyMeta
            {
                TriggerProb = new() { Val = One },
                AtkRatio = new() { Val = 2 * One },
                LoopCnt = new() { Val = 3 },
                AddFlag = AttackFlag.Crit,
            })),
            Option(Act<TaDamageRecover>(new TaDamageRecoverMeta { AtkFlag = AttackFlag.Crit })),
            Option(Act<TaHurtTrigger>(new TaHurtTriggerMeta { Fns = ReduceHp(1) })));
        talents.RandomChooseTalent();
        var victim = CreateUnit(20);
        // Wounds the fighter first, so that the healing later has lost health to restore. His
        // third talent answers this hit by taking 1 point from the attacker.
        Hit(talents.Entity, victim, 500);
        for (var i = 0; i < 4; i++)
            Hit(victim, talents.Entity, 100);
        // The four hits deal 100, 100, 200 and 100, which makes 501 with the earlier point. The
        // doubled hit is also the only critical one and heals its 200, leaving 500 - 200 = 300
        // lost.
        Assert.Equal((501, 300), (GetLostHp(victim), GetLostHp(talents.Entity)));
    }

    private static int GetAttack(ComTalent talents) => (int)(talents.Entity.Attr.GetAttrValue(AttrType.AttackPointRatio) * 100 / One);

    /// <summary>Creates a fighter with one talent level for each option.</summary>
    private ComTalent CreateFighter(int lvlStep, params TalentOptionRes[] options)
    {
        // The dead fighter is not destroyed, because the task test still reads his talents after
        // his death.
        Define(
            Fighter,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 1000 * One, DestroyOnDead = false }),
            Com<ComExpUpgrade>(new ResExpUpgrade { ExpSteps = [One, One] }),
            Com<ComTalent>(new TalentRes
            {
                LvlStep = lvlStep, Lvls = [.. options.Select(option => new TalentLevelRes { Opts = [option] })],
            }));
        var fighter = Context.EntityMgr.CreateEntity(new()
        {
            ResId = Fighter, OwnerPlayer = _player, CampId = 1, Pos = new(5 * One, 5 * One),
        })!;
        // Two steps of one point each lead from level 1 to level 3.
        fighter.GetComponent<ComExpUpgrade>()!.AddExp(2 * One, null);
        return fighter.GetComponent<ComTalent>()!;
    }

    private static TalentOptionRes Option(params TalentActionRes[] acts) => new() { Acts = acts };

    /// <summary>
    /// With perProgress above 0 the bonus grows with the task: a factor of 0.1 at progress 2 gives
    /// 0.2. Otherwise it is the fixed value.
    /// </summary>
    private static TalentActionRes Attack(long value, long perProgress = 0) => Act<TaChangeAttr>(new TaChangeAttrMeta
    {
        AttrType = AttrType.AttackPointRatio,
        ChangeParam = AttrParam.AddRatio1,
        Val = new() { Type = perProgress > 0 ? TaValueType.Progress : TaValueType.Fixed, Val = value, Mul = perProgress },
    });

    private static TalentActionRes Act<T>(object meta)
        where T : TalentAction
    {
        var res = new TalentActionRes();
        res.SetType(typeof(T));
        res.Meta = meta;
        return res;
    }
}
