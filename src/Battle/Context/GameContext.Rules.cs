namespace Skirmish.Battle;

/// <content>Rules that a mode can override.</content>
public partial class GameContext
{
    public virtual bool NeedVoice => true;
    public virtual bool FullView => true;
    public virtual bool CanDragCamera => true;
    public virtual uint PlayerReviveBuffId => GameConfig.Instance.PlayerReviveBuffId;
    public virtual uint GraveId => GameConfig.Instance.GraveResId;
    public virtual uint GhostId => 0;
    public virtual uint BpBuffId => ModeCfgBase.BpBuffId;
    public virtual bool CanChooseSameRole => CreateInfo.CanChooseSameRole;
    public virtual bool ForceLv3SkillItem => false;
    public virtual GameModeOption ModeOption => 0;
    public virtual RoleStatatisticType RoleStatatisticType => RoleStatatisticType.AllRole;

    /// <summary>Component classes that every player entity gets in addition to those of its record.</summary>
    public virtual Type[] PlayerEntityExtraComs { get; } = [typeof(ComCarryPackage)];
    public virtual uint[] PlayerExtSkills => [];
    public virtual object[]? PlayerEntityDynMetas => null;
}
