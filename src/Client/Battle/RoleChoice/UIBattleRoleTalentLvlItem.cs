namespace Skirmish.Client;

/// <summary>A level of talents, and between what one chooses there.</summary>
public sealed class UIBattleRoleTalentLvlItem : Component
{
    /// <summary>The level of the unit that opens it.</summary>
    public Label TxtLvl;
    public SceneNode Lock;
    public RowList TalentItems;

    public void Init(ComTalent talent, int lv)
    {
        TxtLvl.Text = $"{talent.Meta.LvlStep * (lv - 1) + 1}";
        Lock.SetActive(talent.ValidLvl < lv);
        var options = talent.GetLvlOptionRes(lv) ?? [];
        TalentItems.Fill(Enumerable.Range(0, options.Length), (UIBattleRoleTalentItem item, int opt) => item.Init(talent, lv, opt));
    }
}
