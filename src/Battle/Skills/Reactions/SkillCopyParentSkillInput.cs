namespace Skirmish.Battle;

/// <summary>When the entity that owns this one casts a skill, this one also casts its corresponding skill.</summary>
[ResMeta(typeof(SkillCopyParentSkillInputMeta))]
public sealed class SkillCopyParentSkillInput : PassiveSkill, ISkillInputCopy
{
    private readonly Action<Skill, SkillInput, SkillInputResult> _onSkillInput;
    private PoolObjectHandle<Entity> _parent;
    private IVisual? _indicator;

    public SkillCopyParentSkillInput() => _onSkillInput = (skill, input, _) => this.CopyInput(skill, input);

    public Entity? Master => _parent.Value;
    public Entity? Follower => Entity;
    public bool AdjustDir => Meta.AdjustDir;

    private SkillCopyParentSkillInputMeta Meta => (SkillCopyParentSkillInputMeta)Res.Meta!;

    protected override void OnInitialize()
    {
        _parent = Entity.DirectOwner;
        Master?.Skill?.ProcessSkillInputCallback += _onSkillInput;
        if (Meta.ShowIdc && Master != null)
            _indicator = BattleHost.View.Attach(this);
    }

    protected override void OnUninitialize()
    {
        _indicator?.Release();
        _indicator = null;
        Master?.Skill?.ProcessSkillInputCallback -= _onSkillInput;
        _parent = default;
    }
}

public class SkillCopyParentSkillInputMeta
{
    /// <summary>Aims at the same point as the owner, instead of in the same direction.</summary>
    public bool AdjustDir;
    /// <summary>Unused. Only kept for existing records.</summary>
    public bool AdjustPos;

    /// <summary>Also shows the player where this entity aims.</summary>
    public bool ShowIdc;
}
