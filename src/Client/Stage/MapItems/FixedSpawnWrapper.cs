/*
 * Edits a copy of a spawn point's record, shown with an entity's model. Load places the node and
 * calls ReloadRes. DoUpdate resets rotation and scale, writes the snapped position to the copy,
 * and lets RefreshModel call ReloadRes when the resource id has changed.
 */
namespace Skirmish.Client;

/// <summary>A spawn point of entities.</summary>
public sealed class FixedSpawnWrapper : PlacedEntityWrapper
{
    public FixedSpawnConfig Config { get; private set; } = new();

    protected override uint ResId => Config.ResId;
    protected override uint CampId => Config.CampId;

    public void Load(FixedSpawnConfig cfg)
    {
        Config = Utility.JsonCopy(cfg)!;
        SceneNode.Place(SceneNode.Parent, new(cfg.Pos.ToVector2(), 0), Vector3.One, Quaternion.Identity);
        ReloadRes();
    }

    public override void ReloadRes()
    {
        if (ResMetaManager<EntityRes>.Instance.GetRes(ResId) is { } res)
            Config.DynMetas.Refresh(res);
        base.ReloadRes();
        // Only after the base call, as KindName reads the EntityRes set there.
        SceneNode.ObjectName = $"[{Config.Id}]{KindName}";
    }

    public override void DoUpdate()
    {
        SceneNode.LocalRotation = Quaternion.Identity;
        SceneNode.LocalScale = Vector3.One;
        Config.Pos = PlaceOnHalf();
        RefreshModel();
        SceneNode.ObjectName = $"[{Config.Id}]{KindName}";
    }
}
