namespace Skirmish.Battle;

public class ResSkillItem
{
    public SkillRandomItem[] Skills = [];

    /// <summary>Adds all skills of these types that the roles of the battle have.</summary>
    public SkillTypeMask OfRoles;
    public string Effect = "";
    public string Audio = "";

    /// <summary>Returns a random skill that is valid in this battle, or 0 if there is none.</summary>
    public uint GetRandId(GameContext context) => SkillRandomItem.GetRandId(
        OfRoles == SkillTypeMask.None ? Skills : [.. Skills, .. context.CreateInfo.ValidRoles.SelectMany(SkillsOf)], context);

    private IEnumerable<SkillRandomItem> SkillsOf(uint role) =>
        from id in ComBase.GetComMeta<SkillResMeta>(role)?.ActiveSkills ?? []
        where ResMetaManager<SkillRes>.Instance.GetRes(id) is { } skill && skill.IsOfType(OfRoles)
        select new SkillRandomItem { SkillId = id };
}
