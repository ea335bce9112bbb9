namespace Skirmish.Battle;

/// <summary>Whatever skill its owner's master casts, the owner casts his own of that kind along.</summary>
[ResMeta(typeof(SkillCopyParentSkillInputMeta))]
public sealed class SkillCopyParentSkillInput : PassiveSkill
{
    // By which an aim is divided at least, so that skills without a distance can be aimed too.
    private const long LeastRange = 10_000;

    private readonly Action<Skill, SkillInput, SkillInputResult> _onSkillInput;
    private PoolObjectHandle<Entity> _parent;
    private IVisual? _indicator;

    public SkillCopyParentSkillInput() => _onSkillInput = OnSkillInput;

    public SkillCopyParentSkillInputMeta Meta => (SkillCopyParentSkillInputMeta)Res.Meta!;
    public Entity? Parent => _parent.Value;

    /// <summary>The owner's skill of the same kind.</summary>
    public Skill? GetCopyOf(Skill skill) => UnitSkills.GetSkillByBaseId(skill.Res.BaseId);

    /// <summary>The aim as the copy needs it to meet the same point.</summary>
    public Vector2d ConvertAxis(Skill src, Vector2d srcAxis, Skill dest)
    {
        if (dest.CastType != CastType.Direction || !Meta.AdjustDir)
            return srcAxis;

        var aim = src.Entity.Transform2D.Pos + srcAxis.FixMul(src.CastDistance);
        var axis = (aim - dest.Entity.Transform2D.Pos).FixDiv(Math.Max(LeastRange, dest.CastDistance));
        return axis.SqrMagnitude() > FixedMath.One ? axis.Normalized : axis;
    }

    protected override void OnInitialize()
    {
        _parent = Entity.DirectOwner;
        Parent?.Skill?.ProcessSkillInputCallback += _onSkillInput;
        if (Meta.ShowIdc && Parent != null)
            _indicator = BattleHost.View.Attach(this);
    }

    protected override void OnUninitialize()
    {
        _indicator?.Release();
        _indicator = null;
        Parent?.Skill?.ProcessSkillInputCallback -= _onSkillInput;
        _parent = default;
    }

    private void OnSkillInput(Skill skill, SkillInput input, SkillInputResult result)
    {
        if (GetCopyOf(skill) is not { } copy)
            return;

        // The input still belongs to the master.
        var axis = input.DirAxis;
        input.DirAxis = ConvertAxis(skill, axis, copy);
        copy.ProcessInput(input);
        input.DirAxis = axis;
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
