namespace Skirmish.Client;

/// <summary>Manages the indicator of the skill that the player is aiming. There is at most one at a time.</summary>
public sealed class SkillIndicatorCtrl
{
    /// <summary>Called with true after an indicator was created, and with false before it is destroyed.</summary>
    public Action<ISkillIndicator, bool>? IndicatorChangeCallback;

    private ISkillIndicator? _indicator;

    public ISkillIndicator? CurrentIndicator => _indicator;

    /// <summary>
    /// Creates an indicator for the skill, or updates the aim if it already exists. Returns null while another skill is being aimed.
    /// </summary>
    /// <param name="autoSelect">The skill is aimed automatically until the stick is dragged.</param>
    public ISkillIndicator? AddIndicator(Skill skill, Vector2 axis, bool autoSelect = true)
    {
        if (_indicator != null)
        {
            if (_indicator.BindSkill != skill)
                return null;
            _indicator.SetAxis(axis);
            return _indicator;
        }

        _indicator = Create(skill);
        if (_indicator == null)
            return null;

        _indicator.Initialize(skill, axis, autoSelect);
        IndicatorChangeCallback?.Invoke(_indicator, true);
        return _indicator;
    }

    /// <summary>Does nothing if another skill is being aimed.</summary>
    public void RemoveIndicator(Skill skill)
    {
        if (_indicator?.BindSkill == skill)
            RemoveIndicator();
    }

    public void RemoveIndicator()
    {
        if (_indicator is not { } indicator)
            return;

        IndicatorChangeCallback?.Invoke(indicator, false);
        Destroy(indicator);
        _indicator = null;
    }

    public static void Destroy(ISkillIndicator indicator)
    {
        indicator.Uninitialize();
        ((PrefabInstance)indicator).Destroy(usePool: true);
    }

    /// <summary>Creates the indicator for the skill's current input type.</summary>
    public static ISkillIndicator? Create(Skill skill) => skill.CurrentInputType switch
    {
        CastType.Pos => Create<PosSkillIndicator>(skill.Res.IndicatorResPath),
        CastType.Unit => Create<UnitSkillIndicator>(skill.Res.IndicatorResPath),
        CastType.Direction => Create<DirSkillIndicator>(skill.Res.IndicatorResPath),
        _ => Create<SelfSkillIndicator>(null),
    };

    private static T? Create<T>(string? path) where T : PrefabInstance =>
        PrefabInstance<T>.Create(string.IsNullOrEmpty(path) ? PrefabInstance<T>.ResKey : path, null, usePool: true);
}
