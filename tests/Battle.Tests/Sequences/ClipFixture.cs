namespace Skirmish.Battle.Tests;

/// <summary>
/// Plays single clips. Slot 0 of their blackboard contains a unit of camp 1, and slot 1 a unit of camp 2 at a distance of 5
/// units.
/// </summary>
public abstract class ClipFixture : BattleFixture
{
    protected const uint Unit = 900110;
    protected const uint Id = 900111;
    protected const long One = FixedMath.One;

    private uint _lastId = Id;

    protected ClipFixture()
    {
        var body = CircleBody(PhysicsLayer.Unit);
        body.TargetMask = PhysicsLayer.Unit;
        Define(
            Unit,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(body),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One, UnitFlag = UnitTypeFlag.Monster }));
        Owner = Create(Unit);
        Target = Create(Unit, 5 * One, camp: 2);
        Run(1);
        Param.SetEntity(0, Owner);
        Param.SetEntity(1, Target);
    }

    protected Entity Owner { get; }
    protected Entity Target { get; }
    protected FsParam Param { get; } = new();

    protected static long Hp(Entity entity) => entity.Unit!.HpAttr.Value / One;

    protected static FsIntParam Number(int value) => new() { Int = value };
    protected static FsLengthParam Length(long value) => new() { Len = value };

    /// <summary>Reduces the health of the entity in slot 0, so that tests can check which action has run.</summary>
    protected static FsAction ReduceHpAction(long hp) => new() { Tar = 0, Fn = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = hp * One })] };

    protected FunctionSeq Play(FunctionClipRes clip, int durationMs = 0)
    {
        clip.DurationMs = durationMs;
        return Play([clip]);
    }

    protected FunctionSeq Play(FunctionClipRes[] clips, params FunctionClipGroupRes[] groups)
    {
        Save(++_lastId, new FunctionSeqRes { ResId = _lastId, Clips = clips, Groups = groups });
        return Context.FuncSeqMgr.ExecFunctionSeq(_lastId, Param, 0)!;
    }
}
