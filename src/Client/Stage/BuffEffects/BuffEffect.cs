namespace Skirmish.Client;

/// <summary>What a buff looks like on whoever carries it.</summary>
public class BuffEffect : PrefabInstance<BuffEffect>
{
    public AttachMode AttachMode = AttachMode.Scale;
    public AttachPos Pos;
    public EffectDirMode Dir;

    /// <summary>What else changes while the buff lasts.</summary>
    [Optional] public BuffEffectModifier[] Modifiers = [];

    private bool _hasModel;

    /// <summary>Null while the effect waits in its pool.</summary>
    public EntityPerformerCtrl? Performer { get; private set; }
    public Buff? Buff { get; private set; }
    public uint BuffResId => Buff?.Res.ResId ?? 0;

    /// <summary>Loads ahead what the effect will need beyond its own template.</summary>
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

    /// <summary>Whoever carries the buff has a model, which may be another one than before.</summary>
    public void InitModel()
    {
        if (_hasModel)
            return;

        _hasModel = true;
        OnInitModel();
        foreach (var modifier in Modifiers)
            modifier.OnInitModel();
    }

    /// <summary>The model goes back to its pool, or the buff ends: what was changed on it is put right.</summary>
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

/// <summary>What an effect hangs on: the entity as it stands, as large as it is, the icons beside its bar, or nothing.</summary>
public enum AttachMode { None, Root, Scale, Hud }

public enum AttachPos { Foot, Center, Head, Hud }

public enum EffectDirMode { None, RotateWithEntity, FlipWithModel, RotateWithModel }
