namespace Skirmish.Client;

/// <content>Creates the model when the entity becomes visible for the first time. The number of models per frame is limited.</content>
public sealed partial class EntityPerformerCtrl
{
    // At least one model is created for this number of requests, even if the frame has no time left.
    private const int RequestsForOneModel = 15;

    // The local player's health bar is drawn in front of all others.
    private const float OwnHudDepth = -1;

    private string _defaultPerformerRes = "";
    private PerformerChangeNode? _performerChangeNode;
    private UnitHud? _hud;

    /// <summary>The health bar. Null until the entity becomes visible for the first time.</summary>
    public UnitHud? Hud => _hud;

    public bool ModelInited { get; private set; }

    /// <summary>The model. Created on first access.</summary>
    public SceneNode? ModelObj { get { InitModel(); return field; } private set; }
    public EntityPerformer? PerformerObj { get { InitModel(); return field; } private set; }
    public SceneNode? ShadowNode { get; private set; }

    /// <summary>Relative to the entity, which may be above the ground.</summary>
    private Vector3 ShadowPos => new(0, -CurHeightPos, 0);

    private Vector3 HudPos => new(0, HudHeight, Entity == GameStuff.HostEntity ? OwnHudDepth : 0);

    private string PerformerRes => _performerChangeNode?.Res ?? _defaultPerformerRes;

    public void InitModel()
    {
        if (ModelInited || Entity == null)
            return;

        ModelInited = true;
        GameStuff.FrameInitModelCnt++;
        Snap();
        ModelObj = SkinUtility.AllocPrefab(PerformerRes, Entity.SkinId, _root);
        SkinUtility.ApplySkin(ModelObj, Entity.SkinId);
        if (ModelObj)
            SetUpModel(ModelObj);
        if (!_hud && Entity.Unit != null)
            AddHud(UnitHud.HudRes[(int)Entity.Res.PerformerRes.Hud]);
        if (PerformerObj)
            PerformerObj.UpdatePresentation();
        foreach (var effect in _buffEffects)
            effect.InitModel();
        InitBuff();
    }

    public void UninitModel()
    {
        if (!ModelInited)
            return;

        foreach (var effect in _buffEffects)
            effect.UninitModel();
        GameObjectPoolMgr.Recycle(ShadowNode);
        if (PerformerObj)
            PerformerObj.Uninitialize();
        GameObjectPoolMgr.Recycle(ModelObj);
        ShadowNode = null;
        PerformerObj = null;
        ModelObj = null;
        ModelInited = false;
    }

    /// <summary>Requests another model. The highest priority wins, and among equal priorities the latest request.</summary>
    public void ChangePerformerRes(PerformerChangeNode node)
    {
        var old = PerformerRes;
        Link(node);
        if (PerformerRes != old)
            UninitModel();
    }

    public void RevertPerformerRes(PerformerChangeNode node)
    {
        var old = PerformerRes;
        node.RemoveFromList(ref _performerChangeNode);
        if (PerformerRes != old)
            UninitModel();
    }

    /// <summary>Inserts the node after those with a higher priority.</summary>
    private void Link(PerformerChangeNode node)
    {
        if (_performerChangeNode is not { } previous || node.Priority >= previous.Priority)
        {
            node.AddToList(ref _performerChangeNode);
            return;
        }

        while (previous.Next is { } next && next.Priority > node.Priority)
            previous = next;
        node.LinkAfter(previous);
    }

    /// <summary>Creates the model if there is time left in this frame. Otherwise tries again in the next one.</summary>
    private bool EnsureModel()
    {
        if (ModelInited)
            return true;

        GameStuff.FrameWantInitModelCnt++;
        if (GameStuff.FrameInitModelCnt * RequestsForOneModel > GameStuff.FrameWantInitModelCnt && !GameStuff.FrameHasTime)
            return false;

        InitModel();
        return true;
    }

    private void SetUpModel(SceneNode model)
    {
        PerformerObj = model.Get<EntityPerformer>();
        if (!PerformerObj || (PerformerObj.Flag & PerformerFlag.NoScale) == 0)
            model.SetParent(_scaleNode);
        if (PerformerObj)
        {
            PerformerObj.Initialize(Entity!);
            if (PerformerObj.Shadow != ShadowType.None)
                AddShadow(PerformerObj.Shadow == ShadowType.Circle ? "AbRes/Common/ShadowCircle" : "AbRes/Common/ShadowEllipse");
        }
        model.SetLayer(_root.Layer);
        model.SetActive(true);
    }

    private void AddShadow(string path) =>
        ShadowNode = GameObjectPoolMgr.Alloc(path, _root, ShadowPos, new(FrameScale), Quaternion.Identity);

    private void AddHud(string path)
    {
        _hud = UnitHud.Create(path, _root, HudPos, Vector3.One, Quaternion.Identity, usePool: true) as UnitHud;
        if (!_hud)
            return;

        _hud.Initialize(Entity!);
        _hud.DefaultPosition = HudPos;
        _hud.SceneNode.SetLayer(_root.Layer);
    }
}
