using System.Globalization;

namespace Skirmish.Client;

/// <summary>Displays a side's spawn area: whose it is, and whether it is locked.</summary>
public class BornPointPerformer : Component, IPresentationUpdator, IVisual
{
    public SceneNode SelfNode;
    public SceneNode EnemyNode;
    [Optional] public SceneNode? LockNode;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }
    public BornPoint? BornPoint { get; private set; }

    /// <summary>Uses the template of the map's theme, or else the default one. Returns null if neither exists.</summary>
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

    /// <summary>Adjusts the size. If <paramref name="random"/> is null, the tiles are not shuffled.</summary>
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
