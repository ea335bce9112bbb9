namespace Skirmish.Battle.Tests;

/// <summary>A character of camp 1 at (5, 5), and objects that the tests create. Their functions log their names.</summary>
public abstract class ThingFixture : BattleFixture
{
    protected const long One = FixedMath.One;
    protected const uint Hero = 900750;
    protected const uint Thing = 900751;
    protected const uint Buff = 900752;

    protected ThingFixture(MapConfig? map = null)
        : base(map ?? Meadow())
    {
        var body = Round(PhysicsLayer.Unit);
        body.TargetMask = PhysicsLayer.Unit;
        Define(
            Hero,
            Com<ComTransform2D>(new ResMetaTransform2D { Height = One }),
            Com<ComPhysics2D>(body),
            Com<ComMovement>(),
            Com<ComPlayerUnit>(new ResPlayerUnit { MaxHp = 100 * One }),
            Com<ComSkill>(),
            Com<ComPropPackage>());
        Save(Buff, new BuffRes { ResId = Buff, Acts = [new() { LifeTimeMs = 80 }] });
        Person = Stand(5);
        FnNote.Notes.Clear();
    }

    protected Entity Person { get; }

    /// <summary>The names of the functions that were logged since the last call.</summary>
    protected static string Noted
    {
        get
        {
            var names = string.Join(' ', FnNote.Notes.Select(note => note.Name));
            FnNote.Notes.Clear();
            return names;
        }
    }

    protected static FunctionRes[] Note(string name) => [Fn<FnNote>(new FnNoteMeta { Name = name })];

    protected Entity Stand(double x, double y = 5, uint camp = 1) => Create(Hero, (long)(x * One), (long)(y * One), camp);

    /// <summary>
    /// Creates an object that detects units on contact. Its component comes after the <paramref name="others"/> in the record.
    /// </summary>
    protected Entity Put<T>(
        object? meta = null, double x = 5, double y = 5, uint camp = 0, Entity? owner = null, DynMeta? own = null,
        ComResData[]? with = null)
        where T : ComBase
    {
        var body = Round(PhysicsLayer.MapObj | PhysicsLayer.Collection);
        body.TargetMask = PhysicsLayer.Unit;
        var transform = Com<ComTransform2D>(new ResMetaTransform2D { Height = One });
        Define(Thing, [transform, Com<ComPhysics2D>(body), .. with ?? [], Com<T>(meta)]);
        var info = new EntityCreateInfo
        {
            ResId = Thing,
            CampId = camp,
            Owner = owner,
            OwnerPlayer = owner?.OwnerPlayer,
            Pos = new Vector2d((long)(x * One), (long)(y * One)),
        };
        if (own != null)
            info.AddMeta(own);

        return Context.EntityMgr.CreateEntity(info)!;
    }

    /// <summary>Returns all existing entities with this record, except the given one.</summary>
    protected Entity[] Those(uint resId, Entity? except = null) =>
        [.. Context.EntityMgr.EntityList.Where(entity => entity.ResID == resId && !entity.Destroyed && entity != except)];

    protected static void Move(Entity entity, double x, double y = 5) =>
        entity.Transform2D.Pos = new Vector2d((long)(x * One), (long)(y * One));

    protected static (double X, double Y) At(Entity entity) =>
        (entity.Transform2D.Pos.x / (double)One, entity.Transform2D.Pos.y / (double)One);
}
