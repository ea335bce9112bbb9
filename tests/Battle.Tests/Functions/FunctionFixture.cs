namespace Skirmish.Battle.Tests;

/// <summary>
/// A unit of camp 1 at (5, 5) that faces right, and one of camp 2 that is three units in front of it. The first unit executes
/// functions on the second.
/// </summary>
public abstract class FunctionFixture : BattleFixture
{
    protected const uint TestId = 900310;
    protected const long One = FixedMath.One;

    protected FunctionFixture()
    {
        var body = CircleBody(PhysicsLayer.Unit, addBody: true);
        body.TargetMask = PhysicsLayer.Unit;
        Define(
            TestId,
            Com<ComTransform2D>(new ResMetaTransform2D { Height = One }),
            Com<ComPhysics2D>(body),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One, UnitFlag = UnitTypeFlag.Monster }),
            Com<ComSkill>());
        Executor = CreateUnit(5);
        Target = CreateUnit(8, camp: 2);
        Run(2);
        FnLog.Entries.Clear();
    }

    protected Entity Executor { get; }
    protected Entity Target { get; }

    protected static FunctionRes[] LogCall(string name) => [Fn<FnLog>(new FnLogMeta { Name = name })];
    protected static string LoggedNames => string.Join(' ', FnLog.Entries.Select(entry => entry.Name));

    protected Entity CreateUnit(long x, long y = 5, uint camp = 1) => Create(TestId, x * One, y * One, camp);

    protected bool Exec<T>(object? meta = null)
        where T : Function => Exec(Fn<T>(meta));

    protected bool Exec(FunctionRes function) => function.FnInstance!.Exec(function, Context, Executor, Target);
}
