namespace Skirmish.Bench;

public enum BodyKind
{
    /// <summary>A square of terrain.</summary>
    Block,
    Hero,
    Soldier,

    /// <summary>Detects blocks and units, and pushes nothing.</summary>
    Bullet,

    /// <summary>Detects units from afar.</summary>
    Sensor,
}

/// <summary>What the scenarios need of a collision world, so that another one can run the same bodies.</summary>
public interface IBodyWorld
{
    /// <summary>Comes first: a map that is this many units wide and high.</summary>
    void Open(int size);

    IBody Add(BodyKind kind, int camp, Vector2d pos);
    void Step();

    /// <summary>How many units reach into the circle.</summary>
    int CountUnits(Vector2d pos, long radius);

    /// <summary>Whether the circle has a unit that no block hides.</summary>
    bool SeesUnit(Vector2d pos, long radius);

    bool HitsBlock(Vector2d start, Vector2d end);
}

public interface IBody
{
    Vector2d Pos { get; }

    /// <summary>Moves the body by this much in the next step, as far as the others let it.</summary>
    void Walk(Vector2d move);

    void Remove();
}

public static class BodyKinds
{
    extension(BodyKind kind)
    {
        /// <summary>For a block, half the length of its sides.</summary>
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
