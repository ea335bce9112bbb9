namespace Skirmish.Client;

/// <summary>A level of the talent list, with its options.</summary>
public sealed class UIBattleRoleTalentLvlItem : Component
{
    /// <summary>The unit level that unlocks this talent level.</summary>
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
