namespace Skirmish.Battle;

/// <summary>Whatever skill its owner's master casts, the owner casts his own of that kind along.</summary>
[ResMeta(typeof(SkillCopyParentSkillInputMeta))]
public sealed class SkillCopyParentSkillInput : PassiveSkill, ISkillInputCopy
{
    private readonly Action<Skill, SkillInput, SkillInputResult> _onSkillInput;
    private PoolObjectHandle<Entity> _parent;
    private IVisual? _indicator;

    public SkillCopyParentSkillInput() => _onSkillInput = (skill, input, _) => this.Pass(skill, input);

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
    /// <summary>Aims at the point that the master aims at, not just in the same direction.</summary>
    public bool AdjustDir;
    public bool AdjustPos;

    /// <summary>Shows the player the second aim too.</summary>
    public bool ShowIdc;
}
