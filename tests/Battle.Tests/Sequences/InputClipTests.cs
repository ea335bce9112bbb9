/*
 * Checks clips that read the input of a player, inside a complete battle. The constructor lets the
 * battle run for two seconds and then puts the fighters into the slots. The movement tests drive
 * their sequence by hand with Play and UpdateFrame, so the battle does not advance between the
 * steps. The skill test sends commands to the battle instead and reads the static log of FnLog.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Slot 0 contains the fighter of a player, and slot 1 that of an enemy.</summary>
public sealed class InputClipTests : IDisposable
{
    private const FsParamIndex Store = FsParamIndex.Param4;

    private readonly WholeBattle _battle = WholeBattle.WithRoles([11, 12]);
    private readonly FsParam _param = new();

    public InputClipTests()
    {
        _battle.RunSeconds(2);
        _param.SetEntity(0, Player.RoleEntity);
        _param.SetEntity(1, _battle.Players[1].RoleEntity);
    }

    private BattlePlayer Player => _battle.Players[0];

    public void Dispose() => _battle.Dispose();

    [Theory]
    [InlineData(true, -1)]
    [InlineData(false, 0)]
    public void FcMonitorMoveInput_stores_the_movement_input_and_can_keep_the_last_one(bool keepsValue, long finalX)
    {
        Player.IsOnline = true;
        Player.MoveDirection = Vector2d.Left;
        var sequence = Play(Clip(new FcMonitorMoveInputMeta { StoreIndex = Store, KeepVal = keepsValue }));
        sequence.UpdateFrame();
        Assert.Equal(Vector2d.Left, _param.GetVector(4));

        // With KeepVal, the zero input does not replace the last direction, and slot 4 keeps Left.
        // Otherwise it is overwritten with zero.
        Player.MoveDirection = Vector2d.Zero;
        sequence.UpdateFrame();
        Assert.Equal(new Vector2d(finalX * FixedMath.One, 0L), _param.GetVector(4));
    }

    [Fact]
    public void FcMonitorMoveInput_aims_at_the_nearest_enemy_if_a_bot_controls_the_player()
    {
        BattleFixture.Define(900191, BattleFixture.Com<ComTransform2D>());
        var enemy = _battle.Players[1].RoleEntity!;
        // This point lies 3 to the right of the enemy, so aiming from it gives Left.
        var start = enemy.Transform2D.Pos + Vector2d.Right * 3;
        Player.IsHangUp = true;
        // The clip gets a separate entity and finds the player through OwnerPlayer. IsHangUp of
        // that player selects the aiming of the bot over MoveDirection.
        _param.SetEntity(0, _battle.Context.EntityMgr.CreateEntity(new() { ResId = 900191, OwnerPlayer = Player, CampId = Player.CampId }));
        var sequence = Play(Clip(new FcMonitorMoveInputMeta
        {
            StoreIndex = Store, AiItvlMs = 80, AiPos = new() { Type = PosParamType.FixedPos, Pos = start }, AiBiasMax = 0,
        }));
        // AiItvlMs = 80 spans two frames of 40 ms. The first update still gives Right, and the
        // second one aims at the enemy.
        sequence.UpdateFrame();
        Assert.Equal(Vector2d.Right, _param.GetVector(4));
        sequence.UpdateFrame();
        Assert.Equal(Vector2d.Left, _param.GetVector(4));
    }

    [Fact]
    public void The_input_of_a_running_skill_is_aimed_in_the_way_that_its_clip_requires()
    {
        const uint skillId = 900192;
        var clip = BattleFixture.Clip<FcSkillInput>(new FcSkillInputMeta
        {
            CtrlFlag = CtrlFlag.Release,
            InputType = CastType.Unit,
            StoreIndex = Store,
            InputAction = new() { Tar = Store, Fn = [BattleFixture.Fn<FnLog>()] },
        });
        clip.DurationMs = 1000;
        // The sequence and the skill are saved under the same id but as different types. FcId
        // links the skill to its sequence.
        BattleFixture.Save(skillId, new FunctionSeqRes { ResId = skillId, Clips = [clip] });
        var skill = new SkillRes { ResId = skillId };
        skill.SetType(typeof(SkillFunctionSeq));
        skill.Meta = new SkillFunctionSeqMeta { FcId = skillId };
        BattleFixture.Save(skillId, skill);

        var skills = Player.RoleEntity!.Skill!;
        skills.SetSlotDefault(0, skills.AddSkill(skillId, true));
        var target = _battle.Players[1].RoleEntity!;
        // The list is static, so entries left by other tests would break Assert.Single.
        FnLog.Entries.Clear();
        // The first command carries the id 0, the second that of the enemy. Just one of them may
        // lead to InputAction, whose target comes from slot 4, where the clip stores its input.
        foreach (var id in (uint[])[0, target.ID])
            new CommandSkillInput { PlayerID = Player.ID, InputType = SkillInputType.Release, Param1 = (int)id }.Exec(_battle.Context);

        Assert.Same(target, Assert.Single(FnLog.Entries).Target);
    }

    private static FunctionClipRes Clip(FcMonitorMoveInputMeta meta)
    {
        var clip = BattleFixture.Clip<FcMonitorMoveInput>(meta);
        clip.DurationMs = 1000;
        return clip;
    }

    /// <summary>
    /// Starts the clip without FuncSeqMgr, so the sequence advances only when the test calls
    /// UpdateFrame. Initialize supplies the clips and the context and comes before Start.
    /// </summary>
    private FunctionSeq Play(FunctionClipRes clip)
    {
        var sequence = new FunctionSeq();
        sequence.Initialize(new FunctionSeqRes { Clips = [clip] }, _battle.Context);
        sequence.Start(_param, 0);
        return sequence;
    }
}
