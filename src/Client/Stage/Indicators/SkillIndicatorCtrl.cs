namespace Skirmish.Client;

/// <summary>
/// The indicator of the skill that the player is aiming. There is one at most: while it is shown, other skills get none.
/// </summary>
public sealed class SkillIndicatorCtrl
{
    /// <summary>True: the indicator has just been made. False: it will be gone in a moment.</summary>
    public Action<ISkillIndicator, bool>? IndicatorChangeCallback;

    private ISkillIndicator? _indicator;

    public ISkillIndicator? CurrentIndicator => _indicator;

    /// <summary>
    /// Makes the skill's indicator, or moves the aim of the one that it has. Null while another skill is aimed.
    /// </summary>
    public ISkillIndicator? AddIndicator(Skill skill, Vector2 axis)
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

        _indicator.Initialize(skill, axis, true);
        IndicatorChangeCallback?.Invoke(_indicator, true);
        return _indicator;
    }

    /// <summary>Nothing happens if another skill is aimed.</summary>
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

    /// <summary>The kind that the skill is aimed with now.</summary>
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
