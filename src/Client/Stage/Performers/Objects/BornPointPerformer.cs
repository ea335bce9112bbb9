using System.Globalization;

namespace Skirmish.Client;

/// <summary>The look of a camp's home: whose it is, and whether it is still closed.</summary>
public class BornPointPerformer : Component, IPresentationUpdator, IVisual
{
    public SceneNode SelfNode;
    public SceneNode EnemyNode;
    [Optional] public SceneNode? LockNode;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }
    public BornPoint? BornPoint { get; private set; }

    /// <summary>In the look of the map's theme, or in the usual one. Null when there is neither.</summary>
    public static BornPointPerformer? Create(BornPoint point)
    {
        var node = Load(point, point.ThemeId);
        if (!node)
            node = Load(point, 0);
        if (!node)
            return null;

        node.Place(GameStuff.DynRoot, SceneUtility.LogicToScenePos(point.Info.Pos), Vector3.One, Quaternion.Identity);
        var performer = node.Get<BornPointPerformer>()!;
        GameStuff.AddPresentationUpdator(performer);
        performer.Initialize(point);
        return performer;
    }

    public virtual void Initialize(BornPoint b)
    {
        BornPoint = b;
        Rebuild(b.Info, GameWorld.Instance.ArtRandom);
        SetCamp(b.Info.Id);
    }

    public virtual void Uninitialize() => BornPoint = null;

    public virtual void SetCamp(uint camp)
    {
        SelfNode.SetActive(camp == GameStuff.HostCamp);
        EnemyNode.SetActive(camp != GameStuff.HostCamp);
    }

    /// <summary>Takes the size of the home. Without random numbers the tiles come in order.</summary>
    public virtual void Rebuild(BornPointInfo info, IRandom? random) { }

    public virtual void UpdatePresentation()
    {
        if (LockNode)
            LockNode.SetActive(BornPoint is { Locked: true });
    }

    void IVisual.Changed() { }

    void IVisual.Release()
    {
        GameStuff.RemovePresentationUpdator(this);
        Uninitialize();
        Destroy(SceneNode);
    }

    private static SceneNode? Load(BornPoint point, uint theme) =>
        ResourceManagerExt.LoadAndInstantiate(string.Format(CultureInfo.InvariantCulture, point.PerformerRes, theme));
}
