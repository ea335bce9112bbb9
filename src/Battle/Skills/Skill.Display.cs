namespace Skirmish.Battle;

/// <content>What a button shows.</content>
public partial class Skill
{
    public virtual DisplayFlag DisplayFlag => Res.DisPlayFlag;
    public virtual string CurrentName => Res.LocalizadName;
    public virtual string CurrentDesc => Res.LocalizadDesc;

    /// <summary>The role whose face stands on the button, 0 for none.</summary>
    public virtual uint CurrentRoleIconId => LastVictim?.Entity.OwnerPlayer?.RoleId ?? 0;
    public virtual uint CurrentIconId => Res.BaseId;
    public virtual bool ShowCancelIcon => false;
    public virtual bool NeedEnergy => false;
    public virtual long EnergyRatio => 0;

    /// <summary>Whom the first of the skill's creatures hurt last, for skills that show it.</summary>
    private ComGameUnit? LastVictim => (Res.DisPlayFlag & DisplayFlag.ShowAttackTargetIcon) == 0
        ? null
        : EntityGroup.GetFirstValidEntity()?.GetComponent<ComAttackRecorder>()?.GetLastAttacker();
}
