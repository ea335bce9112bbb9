/*
 * Wraps a collider whose UserData and Transform both point back to the body, so a test can move
 * the body and read which other bodies it met. Setting Pos also updates the collider and marks it
 * dirty.
 */
namespace Skirmish.Foundation.Tests;

/// <summary>A circle in a collision world. Its owner moves when it is pushed, and records the contacts.</summary>
internal sealed class TestBody : ISimTransform
{
    public const uint Layer = 1;

    public TestBody(CollisionManager world, Vector2d pos, long radius = 500000, ColliderFlag flag = 0)
    {
        Collider = world.AddCollider();
        Collider.Flag = flag;
        Collider.SetCamp(0);
        Collider.Mask = Collider.TargetMask = Collider.CMask = Collider.TargetCMask = Layer;
        Collider.UserData = this;
        Collider.Transform = this;
        Collider.EventHandler = (_, other, pair) => Events.Add((pair.Status, (TestBody?)other.UserData));
        Collider.IsEnable = true;
        Collider.SetCircle(radius);
        // The setter calls into the collider, so Collider and its Transform must be assigned
        // before this line.
        Pos = pos;
        Collider.Ready();
    }

    public SimCollider Collider { get; }
    public List<(CollisionStatus Status, TestBody? Other)> Events { get; } = [];

    public Vector2d Pos
    {
        get;
        set
        {
            field = value;
            Collider.UpdateTransform();
            Collider.SetDirty();
        }
    }

    /// <summary>
    /// Setting the angle does not notify the collider, unlike setting Pos.
    /// </summary>
    public long Angle { get; set; }
    public long Scale => FixedMath.One;
}
