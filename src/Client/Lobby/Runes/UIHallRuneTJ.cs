namespace Skirmish.Client;

/// <summary>All charms, by the level from which they can be found.</summary>
[ResourceConfig("UI/Hall/UIHallRuneTJ")]
public sealed class UIHallRuneTJ : UIMenu<UIHallRuneTJ>
{
    public RowList Levels;

    protected override void Initialize()
    {
        var levels = Tables.PlayerLevels.Datas.OrderBy(level => level.Lvl).Where(level => RuneDataMgr.ParseRunes(level.Info).Count > 0);
        Levels.Fill(levels, (UIHallRuneTJItem row, Msg.CrystalWholeLvlData level) => row.Init(level.Lvl, RuneDataMgr.ParseRunes(level.Info)));
    }
}
