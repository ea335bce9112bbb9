namespace Skirmish.Battle;

/// <content>The display on the skill's button.</content>
public partial class Skill
{
    public virtual DisplayFlag DisplayFlag => Res.DisPlayFlag;
    public virtual string CurrentName => Res.LocalizadName;
    public virtual string CurrentDesc => Res.LocalizadDesc;

    /// <summary>The role whose portrait is shown on the button. 0 for none.</summary>
    public virtual uint CurrentRoleIconId => LastVictim?.Entity.OwnerPlayer?.RoleId ?? 0;
    public virtual uint CurrentIconId => Res.BaseId;
    public virtual bool ShowCancelIcon => false;
    public virtual bool NeedEnergy => false;
    public virtual long EnergyRatio => 0;

    /// <summary>The last unit that was damaged by the first entity of the skill. Only for skills that show it.</summary>
    private ComGameUnit? LastVictim => (Res.DisPlayFlag & DisplayFlag.ShowAttackTargetIcon) == 0
        ? null
        : EntityGroup.GetFirstValidEntity()?.GetComponent<ComAttackRecorder>()?.GetLastAttacker();
}
