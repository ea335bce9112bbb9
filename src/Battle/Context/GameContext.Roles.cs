namespace Skirmish.Battle;

/// <content>Which roles, skills and scores a battle allows.</content>
public partial class GameContext
{
    public bool CheckRoleValid(uint roleId) => throw new NotSupportedException("GameContext.CheckRoleValid");
    public bool CheckSkillValid(uint skillResId) => throw new NotSupportedException("GameContext.CheckSkillValid");

    public virtual bool CheckModeScoreValid(BattlePlayer player) => throw new NotSupportedException("GameContext.CheckModeScoreValid");
}
