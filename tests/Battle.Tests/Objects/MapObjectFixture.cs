/*
 * Prepares a battle with one character and gives the derived tests short ways to create units and
 * objects, move them and read what their functions did. An object is made in two steps: its record
 * is defined under a shared id, then an entity is created from it. Functions report through the
 * static list of FnLog, which is cleared at the start and emptied by every read of LoggedNames.
 */
namespace Skirmish.Battle.Tests;

/// <summary>A character of camp 1 at (5, 5), and objects that the tests create. Their functions log their names.</summary>
public abstract class MapObjectFixture : BattleFixture
{
    protected const long One = FixedMath.One;
    protected const uint Fighter = 900750;
    protected const uint MapObject = 900751;
    protected const uint Buff = 900752;

    protected MapObjectFixture(MapConfig? map = null)
        : base(map ?? OpenMap())
    {
        var body = CircleBody(PhysicsLayer.Unit);
        // Units target units as well, so they can touch each other.
        body.TargetMask = PhysicsLayer.Unit;
        Define(
            Fighter,
            Com<ComTransform2D>(new ResMetaTransform2D { Height = One }),
            Com<ComPhysics2D>(body),
            Com<ComMovement>(),
            Com<ComPlayerUnit>(new ResPlayerUnit { MaxHp = 100 * One }),
            Com<ComSkill>(),
            Com<ComPropPackage>());
        // An act of this buff lives for 80 ms, or two frames of 40 ms. Tests that check for its
        // removal must look sooner than that.
        Save(Buff, new BuffRes { ResId = Buff, Acts = [new() { LifeTimeMs = 80 }] });
        Character = CreateUnit(5);
        // The static list outlives a fixture, so entries from earlier tests have to go.
        FnLog.Entries.Clear();
    }

    protected Entity Character { get; }

    /// <summary>The names of the functions that were logged since the last call.</summary>
    protected static string LoggedNames
    {
        // Reading changes the log: a second read in a row gives an empty string. A test that needs
        // the names twice has to keep them.
        get
        {
            var names = string.Join(' ', FnLog.Entries.Select(entry => entry.Name));
            FnLog.Entries.Clear();
            return names;
        }
    }

    protected static FunctionRes[] LogCall(string name) => [Fn<FnLog>(new FnLogMeta { Name = name })];

    /// <summary>
    /// The casts cut towards zero, so a product just below a whole number would lose one
    /// fixed-point step.
    /// </summary>
    protected Entity CreateUnit(double x, double y = 5, uint camp = 1) => Create(Fighter, (long)(x * One), (long)(y * One), camp);

    /// <summary>
    /// Creates an object that detects units on contact. Its component comes after the <paramref name="others"/> in the record.
    /// </summary>
    protected Entity CreateObject<T>(
        object? meta = null, double x = 5, double y = 5, uint camp = 0, Entity? owner = null, DynMeta? dynMeta = null,
        ComResData[]? others = null)
        where T : ComBase
    {
        var body = CircleBody(PhysicsLayer.MapObj | PhysicsLayer.Collection);
        // The object itself looks for units, which is why contact works without a unit that
        // targets map objects.
        body.TargetMask = PhysicsLayer.Unit;
        var transform = Com<ComTransform2D>(new ResMetaTransform2D { Height = One });
        // Each call replaces the record under the same id, so what is created from MapObject by id
        // later has the components of the last call.
        Define(MapObject, [transform, Com<ComPhysics2D>(body), .. others ?? [], Com<T>(meta)]);
        var info = new EntityCreateInfo
        {
            ResId = MapObject,
            CampId = camp,
            Owner = owner,
            OwnerPlayer = owner?.OwnerPlayer,
            Pos = new Vector2d((long)(x * One), (long)(y * One)),
        };
        // Without dynamic data nothing is added, and the object runs on its record alone.
        if (dynMeta != null)
            info.AddMeta(dynMeta);

        return Context.EntityMgr.CreateEntity(info)!;
    }

    /// <summary>Returns all existing entities with this record, except the given one.</summary>
    protected Entity[] FindAll(uint resId, Entity? except = null) =>
        [.. Context.EntityMgr.EntityList.Where(entity => entity.ResID == resId && !entity.Destroyed && entity != except)];

    protected static void MoveTo(Entity entity, double x, double y = 5) =>
        entity.Transform2D.Pos = new Vector2d((long)(x * One), (long)(y * One));

    /// <summary>
    /// Dividing whole numbers as doubles gives the closest double to the result, so 5_100_000
    /// equals the literal 5.1 in an exact comparison.
    /// </summary>
    protected static (double X, double Y) GetPos(Entity entity) =>
        (entity.Transform2D.Pos.x / (double)One, entity.Transform2D.Pos.y / (double)One);
}
