namespace Skirmish.Client;

/// <summary>The talents to choose from at one level of a battle.</summary>
public sealed class RoleTalentLevel : Component
{
    public Label TxtLevel;
    public RowList Options;

    /// <param name="lv">Starts at 1.</param>
    public void Show(uint roleId, TalentRes talents, int lv)
    {
        TxtLevel.Text = $"{talents.LvlStep * (lv - 1) + 1}";
        var level = talents.Lvls[lv - 1];
        Options.Fill(
            Enumerable.Range(0, level.Opts.Length),
            (UIRoleInfoTalentItem item, int opt) => item.Init(roleId, lv, opt, rec: opt == level.RecommandOptIdx));
    }
}
