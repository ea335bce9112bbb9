/*
 * Checks on each presentation update whether the local player is the master and is aiming a skill
 * that the companion copies. If so, the indicator for the copy is created or moved; otherwise it
 * is removed. Updates run from construction until Release.
 */
namespace Skirmish.Client;

/// <summary>While the player aims a skill, shows the aim of a companion that copies it.</summary>
public sealed class CopiedAimVisual : IVisual, IPresentationUpdator
{
    private readonly ISkillInputCopy _copy;
    private ISkillIndicator? _indicator;

    public CopiedAimVisual(ISkillInputCopy copy)
    {
        _copy = copy;
        GameStuff.AddPresentationUpdator(this);
    }

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    public void Changed()
    {
    }

    public void Release()
    {
        HideIndicator();
        GameStuff.RemovePresentationUpdator(this);
    }

    public void UpdatePresentation()
    {
        if (_copy.Master == GameStuff.HostEntity
            && GameWorld.Instance.SkillIndicator.CurrentIndicator is { BindSkill: { } aimed } indicator
            && _copy.GetCopyOf(aimed) is { } ownSkill)
        {
            ShowIndicator(ownSkill, GetAxis(indicator, aimed, ownSkill));
            return;
        }

        HideIndicator();
    }

    private Vector2 GetAxis(ISkillIndicator indicator, Skill aimed, Skill copy)
    {
        if (indicator.CurrentAxis is not { } axis)
            return Vector2.Zero;

        // Changes the player's own indicator, not the one of the copy.
        if (_copy.AdjustDir && indicator is DirSkillIndicator direction)
            direction.ShowAxisPos = true;

        // The axis is converted because the copy may need a different one than the aimed skill.
        return _copy.ConvertAxis(aimed, new Vector2d(axis), copy).ToVector2();
    }

    private void ShowIndicator(Skill copy, Vector2 axis)
    {
        // Reuses the indicator while the skill stays the same, and replaces it when the player
        // aims another.
        if (_indicator?.BindSkill == copy)
        {
            _indicator.SetAxis(axis);
            return;
        }

        HideIndicator();
        // If no indicator is created, the field stays null and the next update tries again.
        _indicator = SkillIndicatorCtrl.Create(copy);
        _indicator?.Initialize(copy, axis, false);
    }

    private void HideIndicator()
    {
        if (_indicator != null)
            SkillIndicatorCtrl.Destroy(_indicator);

        _indicator = null;
    }
}
