namespace Skirmish.Client;

/// <summary>
/// Base class that binds a scene node to a record of a map, for map editors. Loading displays the record, and <see cref="DoUpdate"/>
/// writes changes of the node back to it.
/// </summary>
public abstract class MapConfigItemWrapper : Component
{
    public virtual MapConfigItemLayer Layer => default;

    /// <summary>Returns false if the key has no effect on this object.</summary>
    public virtual bool ModifyByKeyCode(Key kc) => false;

    public virtual void Move(int dx, int dy) => SceneNode.Position += new Vector3(dx, dy, 0);
    public virtual void DoUpdate() { }

    /// <summary>Called after the object was dragged.</summary>
    public virtual void ShowDebugInfo() { }

    public void AdjustHalfPos() => SceneNode.Position = new(SnapToHalf(SceneNode.Position.Flat), SceneNode.Position.Z);

    /// <summary>Aligns an object of this size to the grid.</summary>
    public void AdjustPos(Vector2 size) =>
        SceneNode.Position = new(AdjustPos(SceneNode.Position.Flat, size), SceneNode.Position.Z);

    public static Vector2 AdjustPos(Vector2 pos, Vector2 size) => new(Snap(pos.X, size.X), Snap(pos.Y, size.Y));

    public static Vector2 SnapToHalf(Vector2 pos) => new(MathF.Round(2 * pos.X) / 2, MathF.Round(2 * pos.Y) / 2);

    protected static Vector2d ToLogic(Vector2 pos) => new(FixedMath.FloatToFix(pos.X), FixedMath.FloatToFix(pos.Y));

    /// <summary>Rotates the object by 90 degrees if the key is D.</summary>
    protected bool TurnByKey(Key kc)
    {
        if (kc != Key.D)
            return false;

        SceneNode.LocalAngle += 90;
        DoUpdate();
        return true;
    }

    /// <summary>Snaps the object to half cells, and returns its position.</summary>
    protected Vector2d PlaceOnHalf()
    {
        var pos = SnapToHalf(SceneNode.LocalPosition.Flat);
        SceneNode.LocalPosition = SceneUtility.LogicToScenePos(pos);
        return ToLogic(pos);
    }

    // The center of an odd number of cells is inside a cell, that of an even number is on a grid line.
    private static float Snap(float value, float size) =>
        (int)MathF.Max(1, MathF.Round(size)) % 2 == 1 ? MathF.Floor(value) + 0.5f : MathF.Round(value);
}

[Flags]
public enum MapConfigItemLayer
{
    Art = 1,
    Surface = 2,
    Terrain = 4,
    Entity = 8,
    Path = 16,
    Other = 32,
}

/// <summary>Counterclockwise rotation in degrees.</summary>
public enum RotateAngle
{
    _0,
    _90,
    _180,
    _270,
}
