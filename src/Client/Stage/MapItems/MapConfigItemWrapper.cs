namespace Skirmish.Client;

/// <summary>
/// Binds a thing in the scene to one record of a map, for tools that edit maps. Loading shows the record; <see cref="DoUpdate"/>
/// writes the place of the thing back into it.
/// </summary>
public abstract class MapConfigItemWrapper : Component
{
    public virtual MapConfigItemLayer Layer => default;

    /// <summary>False for keys that mean nothing to it.</summary>
    public virtual bool ModifyByKeyCode(Key kc) => false;

    public virtual void Move(int dx, int dy) => SceneNode.Position += new Vector3(dx, dy, 0);
    public virtual void DoUpdate() { }

    /// <summary>The author has let go of it.</summary>
    public virtual void ShowDebugInfo() { }

    public void AdjustHalfPos() => SceneNode.Position = new(SnapToHalf(SceneNode.Position.Flat), SceneNode.Position.Z);

    /// <summary>Puts something of this size on whole cells.</summary>
    public void AdjustPos(Vector2 size) =>
        SceneNode.Position = new(AdjustPos(SceneNode.Position.Flat, size), SceneNode.Position.Z);

    public static Vector2 AdjustPos(Vector2 pos, Vector2 size) => new(Snap(pos.X, size.X), Snap(pos.Y, size.Y));

    public static Vector2 SnapToHalf(Vector2 pos) => new(MathF.Round(2 * pos.X) / 2, MathF.Round(2 * pos.Y) / 2);

    protected static Vector2d ToLogic(Vector2 pos) => new(FixedMath.FloatToFix(pos.X), FixedMath.FloatToFix(pos.Y));

    /// <summary>D turns it by a quarter, if it may be turned at all.</summary>
    protected bool TurnByKey(Key kc)
    {
        if (kc != Key.D)
            return false;

        SceneNode.LocalAngle += 90;
        DoUpdate();
        return true;
    }

    /// <summary>Puts the thing on the nearest half cell and says where that is.</summary>
    protected Vector2d PlaceOnHalf()
    {
        var pos = SnapToHalf(SceneNode.LocalPosition.Flat);
        SceneNode.LocalPosition = SceneUtility.LogicToScenePos(pos);
        return ToLogic(pos);
    }

    // An odd number of cells has its middle in a cell, an even one on a line.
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

/// <summary>Quarter turns to the left.</summary>
public enum RotateAngle
{
    _0,
    _90,
    _180,
    _270,
}
