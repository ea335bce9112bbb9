namespace Skirmish.Client;

/// <summary>An object of a sequence that shows a direction, by rotation or by flipping.</summary>
public class TurnedObjectVisual(ISceneObjectClip clip, TurnedObjectMeta meta, SceneNode node) : SceneObjectVisual(clip, node)
{
    protected sealed override bool IsScaled => meta.Scale;
    protected sealed override Vector3 Size => new(FixedMath.FixToFloat(meta.BaseScale.GetLength(Param)));

    public override void Changed()
    {
        if (meta.DynDir && Node is { } node)
            ApplyDirection(node);
    }

    protected override void Show(SceneNode node) => ApplyDirection(node);

    private void ApplyDirection(SceneNode node)
    {
        if (meta.DirMode == DirMode.None)
        {
            node.LocalAngle = 0;
            return;
        }

        if (!TryGetDirection(out var angle, out var isLeft))
            return;

        if (meta.DirMode == DirMode.Rotate)
        {
            node.LocalAngle = angle;
            return;
        }

        var size = Math.Abs(node.LocalScale.X);
        node.LocalScale = new(isLeft ? -size : size, size, size);
        if (meta.DirMode == DirMode.RotateFlip)
            node.LocalAngle = isLeft ? angle - 180 : angle;
    }

    /// <summary>
    /// If the direction is that of an entity, uses the entity that determines the object's position. Returns false if there is none.
    /// </summary>
    private bool TryGetDirection(out float angle, out bool isLeft)
    {
        if (meta.Dir.Type != DirParamType.SelectedEntityDir)
        {
            angle = ToDegrees(meta.Dir.GetAngle(Param));
            isLeft = meta.Dir.GetDir(Param).x < 0;
            return true;
        }

        var entity = meta.Pos.GetEntity(Param);
        angle = ToDegrees(entity?.Transform2D.Angle ?? 0);
        isLeft = entity?.Performer is { FlipX: true };
        return entity != null;
    }
}
