namespace Skirmish.Client;

/// <summary>All charms, by the level from which they can be found.</summary>
[ResourceConfig("UI/Hall/UIHallRuneTJ")]
public sealed class UIHallRuneTJ : UIMenu<UIHallRuneTJ>
{
    public RowList Levels;

    protected override void Initialize()
    {
        var levels =
            from level in Tables.PlayerLevels.Datas
            let runes = RuneDataMgr.ParseRunes(level.Info)
            where runes.Count > 0
            orderby level.Lvl
            select (level.Lvl, runes);
        Levels.Fill(levels, (UIHallRuneTJItem row, (uint Lvl, List<RuneData> Runes) level) => row.Init(level.Lvl, level.Runes));
    }
}
