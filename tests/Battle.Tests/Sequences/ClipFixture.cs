namespace Skirmish.Battle.Tests;

/// <summary>
/// Plays single clips. In slot 0 of their blackboard there is a unit of camp 1, in slot 1 one of camp 2, 5 units away from it.
/// </summary>
public abstract class ClipFixture : BattleFixture
{
    protected const uint Kind = 900110;
    protected const uint Id = 900111;
    protected const long One = FixedMath.One;

    private uint _lastId = Id;

    protected ClipFixture()
    {
        var body = Round(PhysicsLayer.Unit);
        body.TargetMask = PhysicsLayer.Unit;
        Define(
            Kind,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(body),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One, UnitFlag = UnitTypeFlag.Monster }));
        Owner = Create(Kind);
        Target = Create(Kind, 5 * One, camp: 2);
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

    /// <summary>Costs the entity in slot 0 so many hit points: a trace that an action leaves.</summary>
    protected static FsAction Cost(long hp) => new() { Tar = 0, Fn = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = hp * One })] };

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
