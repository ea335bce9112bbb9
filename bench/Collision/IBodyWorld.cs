namespace Skirmish.Bench;

public enum BodyKind
{
    /// <summary>A square of terrain.</summary>
    Block,
    Hero,
    Soldier,

    /// <summary>Detects blocks and units, but does not push them.</summary>
    Bullet,

    /// <summary>Detects units at a distance.</summary>
    Sensor,
}

/// <summary>The interface of the scenarios to a collision world, so that another physics engine can run the same bodies.</summary>
public interface IBodyWorld
{
    /// <summary>Must be called first. Creates a square map of this size, in units.</summary>
    void CreateMap(int size);

    IBody Add(BodyKind kind, int camp, Vector2d pos);
    void Step();

    /// <summary>The number of units that overlap the circle.</summary>
    int CountUnits(Vector2d pos, long radius);

    /// <summary>True if the circle contains a unit in line of sight.</summary>
    bool SeesUnit(Vector2d pos, long radius);

    bool HitsBlock(Vector2d start, Vector2d end);
}

public interface IBody
{
    Vector2d Pos { get; }

    /// <summary>Moves the body in the next step, unless others are in the way.</summary>
    void Walk(Vector2d move);

    void Remove();
}

public static class BodyKinds
{
    extension(BodyKind kind)
    {
        /// <summary>For a block, half of its side length.</summary>
        public long Radius => kind switch
        {
            BodyKind.Hero => 400000,
            BodyKind.Soldier => 300000,
            BodyKind.Bullet => 150000,
            BodyKind.Sensor => 6 * FixedMath.One,
            _ => FixedMath.Half,
        };

        public bool IsUnit => kind is BodyKind.Hero or BodyKind.Soldier;
    }
}
