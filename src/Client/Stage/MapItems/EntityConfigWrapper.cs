/*
 * Edits a copy of an entity's record through a node that carries the entity's model and its child
 * entities. Load sets up the node and calls ReloadRes, which builds the models and ends in
 * DoUpdate. DoUpdate writes the node's angle and position to the copy and rebuilds the models if
 * the resource id has changed.
 */
namespace Skirmish.Client;

/// <summary>An entity that is placed on the map.</summary>
public sealed class EntityConfigWrapper : PlacedEntityWrapper
{
    public FixedEntityConfig Config { get; private set; } = new();

    protected override uint ResId => Config.ResId;
    protected override uint CampId => Config.CampId;

    public void Load(FixedEntityConfig cfg)
    {
        Config = Utility.JsonCopy(cfg)!;
        SceneNode.LocalPosition = SceneUtility.LogicToScenePos(cfg.Pos);
        SceneNode.LocalAngle = float.RadiansToDegrees(FixedMath.FixToFloat(cfg.Rot));
        if (ResMetaManager<EntityRes>.Instance.GetRes(cfg.ResId) is { } res)
            Config.DynMetas.Refresh(res);
        // The node must have its position and angle by now, because the DoUpdate at the end of
        // ReloadRes writes them back to Config.
        ReloadRes();
    }

    public override void ReloadRes()
    {
        base.ReloadRes();
        foreach (var items in EntityRes?.ComMetas.Select(com => com.Meta).OfType<ResChildEntity>() ?? [])
        {
            foreach (var item in items.Items)
                LoadChild(item);
        }
        DoUpdate();
    }

    public override void DoUpdate()
    {
        SceneNode.LocalScale = Vector3.One;
        // Removes rotations around other axes.
        SceneNode.LocalAngle = SceneNode.LocalAngle;
        Config.Rot = FixedMath.FloatToFix(float.DegreesToRadians(SceneNode.LocalAngle));
        Config.Pos = PlaceOnHalf();
        // May call ReloadRes, and through it DoUpdate again. This ends after one round, since
        // ReloadRes stores the new id first.
        RefreshModel();
        SceneNode.ObjectName = $"[{Config.MapEntId}]{KindName}";
        if (Model)
            TurnModel(Model);
    }

    public override bool ModifyByKeyCode(Key kc) => TurnByKey(kc);

    // Most models stay upright for all directions of the entity.
    private void TurnModel(SceneNode model)
    {
        var mode = model.Get<EntityPerformer>() is { } performer ? performer.DirMode : DirectionMode.Rotate;
        if (mode == DirectionMode.RotateFlipY)
            return;

        var upright = mode is DirectionMode.None or DirectionMode.FlipX;
        // At 180 degrees x is -1 and the model is mirrored; at 0 degrees x is 1 and it is not.
        var mirrored = mode == DirectionMode.FlipX && Vector2d.CreateRotation(Config.Rot).x <= 0;
        model.LocalRotation = upright ? Quaternion.Inverse(SceneNode.LocalRotation) : Quaternion.Identity;
        // Replaces the scale set by ReloadRes, so ModelScale has to be applied again.
        model.LocalScale = new Vector3(mirrored ? -1 : 1, 1, 1) * ModelScale;
    }

    private void LoadChild(ResChildEntityItem item)
    {
        if (!Model || ResMetaManager<EntityRes>.Instance.GetRes(item.ResId) is not { } res || Show(res, Model) is not { } child)
            return;

        // The child hangs below the model, whose scale applies too: 2 for the model, 1.5 for the
        // resource and 0.5 for the item make 1.5.
        child.LocalScale = new(ScaleOf(res) * FixedMath.FixToFloat(item.Scale));
        child.LocalPosition = SceneUtility.LogicToScenePos(item.Offset, item.Height);
        child.LocalAngle = float.RadiansToDegrees(FixedMath.FixToFloat(item.Rot));
    }
}
