namespace Skirmish.Battle;

/// <summary>While the clip runs, an entity also casts its corresponding skill whenever another one casts a skill.</summary>
[ResMeta(typeof(FcCopySkillInputMeta))]
public sealed class FcCopySkillInput : ListenerClip<FcCopySkillInput, FcCopySkillInputMeta>, ISkillInputCopy
{
    private readonly Action<Skill, SkillInput, SkillInputResult> _onSkillInput;
    private IVisual? _indicator;

    public FcCopySkillInput() => _onSkillInput = (skill, input, _) => this.CopyInput(skill, input);

    public Entity? Master => Entity;
    public Entity? Follower => Meta.Executer.GetEntity(Param);
    public bool AdjustDir => Meta.AdjustDir;

    public override void OnStop()
    {
        _indicator?.Release();
        _indicator = null;
        base.OnStop();
    }

    protected override void Subscribe(Entity master)
    {
        if (master.Skill is not { } skills)
            return;

        skills.ProcessSkillInputCallback += _onSkillInput;
        if (Meta.ShowIdc)
            _indicator = BattleHost.View.Attach(this);
    }

    protected override void Unsubscribe(Entity master) => master.Skill?.ProcessSkillInputCallback -= _onSkillInput;
}

public class FcCopySkillInputMeta : ListenerClipMeta
{
    /// <summary>The entity that copies the input.</summary>
    public FsParamIndex Executer;

    /// <summary>Aims at the same point as the master, instead of in the same direction.</summary>
    public bool AdjustDir;
    /// <summary>Unused. Only kept for existing records.</summary>
    public bool AdjustPos;

    /// <summary>Also shows the player where the copying entity aims.</summary>
    public bool ShowIdc;
}
