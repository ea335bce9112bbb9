namespace Skirmish.Client;

/// <summary>All charms, grouped by the player level or the league rank that unlocks them.</summary>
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
            select (Texts.Get("RuneTJ_Unlock_Lv", level.Lvl), RuneDataMgr.Instance.GenLv >= level.Lvl, runes);
        var steps =
            from dan in DanDataMgr.Instance.DanDatas
            let runes = RuneDataMgr.ParseRunes(dan.BaseData.Info)
            where runes.Count > 0
            select (
                Texts.Get("RuneTJ_Unlock_Dan", dan.BaseData.Name), SelfPlayerInfo.Instance.PlayerInfo.MaxMmr >= dan.BaseData.Score, runes);
        Levels.Fill(levels.Concat(steps), (UIHallRuneTJItem row, (string Title, bool IsReached, List<RuneData> Runes) entry) =>
            row.Init(entry.Title, entry.IsReached, entry.Runes));
    }
}
