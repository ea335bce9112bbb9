/*
 * Keeps the model below a node in step with the resource id and side that a subclass reads from
 * its record. ReloadRes rebuilds everything from them. RefreshModel compares them with the values
 * last shown, and rebuilds for a new id or only recolours for a new side.
 */
namespace Skirmish.Client;

/// <summary>Base class of entities and spawn points on a map, displayed with the entity's model.</summary>
public abstract class PlacedEntityWrapper : MapConfigItemWrapper
{
    private uint _shownResId;
    private uint _shownCampId;

    public sealed override MapConfigItemLayer Layer => MapConfigItemLayer.Entity;
    public EntityRes? EntityRes { get; private set; }

    protected SceneNode? Model { get; private set; }
    protected float ModelScale { get; private set; } = 1;
    protected abstract uint ResId { get; }
    protected abstract uint CampId { get; }
    protected string KindName => EntityRes?.Name ?? $"物件_{ResId}";

    public virtual void ReloadRes()
    {
        // Both values are stored before loading: Show colours the model with _shownCampId, and a
        // RefreshModel called during the reload finds nothing to do.
        _shownResId = ResId;
        _shownCampId = CampId;
        ModelScale = 1;
        // Runs backwards, so that removing a child does not shift those still to be visited.
        for (var i = SceneNode.Children.Count - 1; i >= 0; i--)
            DestroyNow(SceneNode.Children[i]);
        EntityRes = ResMetaManager<EntityRes>.Instance.GetRes(ResId);
        ModelScale = ScaleOf(EntityRes);
        Model = Show(EntityRes, SceneNode);
        if (Model)
            Model.LocalScale = new(ModelScale);
    }

    /// <summary>Updates the model if the record or the side was changed.</summary>
    protected void RefreshModel()
    {
        if (ResId != _shownResId)
            ReloadRes();
        // Equal after a reload, which has already coloured the model.
        if (CampId == _shownCampId)
            return;

        _shownCampId = CampId;
        foreach (var colors in SceneNode.GetAllBelow<CampColorizer>(inactive: true))
            colors.CampId = _shownCampId;
    }

    protected SceneNode? Show(EntityRes? res, SceneNode parent)
    {
        var model = ResourceManagerExt.LoadAndInstantiate(SkinUtility.Find<SceneNode>(res?.PerformerRes.ResPath, 0), parent);
        if (model)
            model.ShowCamp(_shownCampId);
        return model;
    }

    /// <summary>
    /// A resource that is missing or has no ResMetaTransform2D gets scale 1.
    /// </summary>
    protected static float ScaleOf(EntityRes? res) =>
        res?.ComMetas.Select(com => com.Meta).OfType<ResMetaTransform2D>().FirstOrDefault() is { } transform
            ? FixedMath.FixToFloat(transform.Scale)
            : 1;
}
