namespace Skirmish.Client;

/// <content>Displays the entity's buffs.</content>
public sealed partial class EntityPerformerCtrl
{
    private const float HudIconAttachSize = 0.5f;
    private const float AboveHud = 0.7f;

    private readonly Action<Buff, Entity?, bool> _onAddBuff;
    private readonly Action<Buff> _onRemoveBuff;
    private readonly List<BuffEffect> _buffEffects = [];
    private bool _buffInited;
    private SceneNode? _hudIcons;

    /// <summary>Parent of small icons, which are arranged vertically beside the health bar.</summary>
    public SceneNode HudAttachIconNode
    {
        get
        {
            if (!_hudIcons)
                _hudIcons = new("hudIcon", _root) { LocalPosition = HudIconPos };
            return _hudIcons;
        }
    }

    // The health bar moves to avoid others.
    private Vector3 HudIconPos => new(-1.4f, (_hud ? _hud.SceneNode.LocalPosition.Y : HudHeight) + 0.35f, 0);

    /// <summary>Must be called after an icon was shown or hidden.</summary>
    public void RefreshHudAttachIconPos()
    {
        if (!_hudIcons)
            return;

        var shown = 0;
        foreach (var icon in _hudIcons.Children)
        {
            if (icon.ActiveSelf)
                icon.LocalPosition = new(0, -HudIconAttachSize * shown++, 0);
        }
    }

    private void InitBuff()
    {
        if (_buffInited)
            return;

        _buffInited = true;
        var buffs = Entity!.Buff;
        buffs.BuffAddDelg += _onAddBuff;
        buffs.BuffRemoveDelg += _onRemoveBuff;
        foreach (var buff in buffs.BuffList)
            OnAddBuff(buff, buff.MainSource, readd: false);
    }

    private void UninitBuff()
    {
        if (_buffInited)
        {
            Entity!.Buff.BuffAddDelg -= _onAddBuff;
            Entity.Buff.BuffRemoveDelg -= _onRemoveBuff;
        }
        _buffInited = false;
        _buffEffects.ForEach(Release);
        _buffEffects.Clear();
        EngineObject.Destroy(_hudIcons);
        _hudIcons = null;
    }

    private void OnAddBuff(Buff buff, Entity? source, bool readd)
    {
        if (readd)
            return;

        if (buff.Res.FloatText != "" && Entity == GameStuff.HostEntity && !GameStuff.IsCatchingUp)
            FloatText.Begin(Texts.Get(buff.Res.FloatText), Color.White, null, HeadPos);
        foreach (var res in buff.Res.Effects)
        {
            if (res.OnlyForHost && Entity != GameStuff.HostEntity)
                continue;

            var node = SkinUtility.AllocPrefab(res.Path, buff.SkinId, GameStuff.DynRoot);
            if (!node)
                return;
            AddEffect(node.GetOrAdd<BuffEffect>(), buff);
        }
    }

    private void OnRemoveBuff(Buff buff)
    {
        for (var i = _buffEffects.Count - 1; i >= 0; i--)
        {
            if (_buffEffects[i].BuffResId != buff.Res.ResId)
                continue;

            Release(_buffEffects[i]);
            _buffEffects.RemoveAt(i);
        }
        RefreshHudAttachIconPos();
    }

    private void AddEffect(BuffEffect effect, Buff buff)
    {
        var (parent, height) = effect.AttachMode switch
        {
            AttachMode.Root => (_root, HeightOf(effect.Pos, Height, HudHeight + AboveHud)),
            AttachMode.Scale => (_scaleNode, HeightOf(effect.Pos, _localHeight, _localHudHeight + AboveHud / FrameScale)),
            AttachMode.Hud => (HudAttachIconNode, 0),
            _ => (GameStuff.DynRoot!, 0),
        };
        effect.SceneNode.Place(parent, new(0, height, 0), Vector3.One, Quaternion.Identity);
        effect.SceneNode.SetLayer(parent.Layer);
        RefreshHudAttachIconPos();
        _buffEffects.Add(effect);
        effect.Initialize(this, buff);
    }

    private static float HeightOf(AttachPos pos, float height, float hudHeight) => pos switch
    {
        AttachPos.Center => height / 2,
        AttachPos.Head => height,
        AttachPos.Hud => hudHeight,
        _ => 0,
    };

    private static void Release(BuffEffect effect)
    {
        effect.Uninitialize();
        effect.Destroy(usePool: true);
    }
}
