namespace Skirmish.Client;

/// <summary>The visual effect of a buff on an entity.</summary>
public class BuffEffect : PrefabInstance<BuffEffect>
{
    public AttachMode AttachMode = AttachMode.Scale;
    public AttachPos Pos;
    public EffectDirMode Dir;

    /// <summary>Additional changes while the buff is active.</summary>
    [Optional] public BuffEffectModifier[] Modifiers = [];

    private bool _hasModel;

    /// <summary>Null while the effect is in its pool.</summary>
    public EntityPerformerCtrl? Performer { get; private set; }
    public Buff? Buff { get; private set; }
    public uint BuffResId => Buff?.Res.ResId ?? 0;

    /// <summary>Preloads resources that are not part of the template.</summary>
    public virtual void Warmup(uint skinId) { }

    public virtual void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        (Performer, Buff) = (performer, buff);
        foreach (var modifier in Modifiers)
            modifier.Initialize(this);
        if (performer.ModelInited)
            InitModel();
    }

    public virtual void Uninitialize()
    {
        UninitModel();
        foreach (var modifier in Modifiers)
            modifier.Uninitialize();
        (Performer, Buff) = (null, null);
    }

    /// <summary>Called when the entity gets a model, which may be a different one than before.</summary>
    public void InitModel()
    {
        if (_hasModel)
            return;

        _hasModel = true;
        OnInitModel();
        foreach (var modifier in Modifiers)
            modifier.OnInitModel();
    }

    /// <summary>Called when the model is returned to its pool or the buff ends. Reverts all changes to the model.</summary>
    public void UninitModel()
    {
        if (!_hasModel)
            return;

        _hasModel = false;
        OnUninitModel();
        foreach (var modifier in Modifiers)
            modifier.OnUninitModel();
    }

    public virtual void UpdatePresentation()
    {
        if (Dir == EffectDirMode.RotateWithEntity)
            SceneNode.LocalAngle = float.RadiansToDegrees(Performer!.FrameAngleRad);
        if (Dir is EffectDirMode.None or EffectDirMode.RotateWithEntity || Performer!.ModelObj is not { } model)
            return;

        if (Dir == EffectDirMode.FlipWithModel)
            SceneNode.LocalScale = model.LocalScale;
        else
            SceneNode.LocalRotation = model.LocalRotation;
    }

    protected virtual void OnInitModel() { }
    protected virtual void OnUninitModel() { }
}

/// <summary>The parent of an effect: the entity's root node, its scaled node, the icons beside its health bar, or none.</summary>
public enum AttachMode { None, Root, Scale, Hud }

public enum AttachPos { Foot, Center, Head, Hud }

public enum EffectDirMode { None, RotateWithEntity, FlipWithModel, RotateWithModel }
