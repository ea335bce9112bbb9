namespace Skirmish.Battle;

/// <summary>Awards the titles of a battle.</summary>
[AutoCreateSingleton]
public class PlayerTitleMgr : Singleton<PlayerTitleMgr>
{
    private const int MaxOtherTitles = 2;

    /// <summary>An event, not a dialog. Raised by <see cref="NotifyDataChange"/>.</summary>
    public Action? DataChangeDlg;

    /// <summary>Awards the MVP title and two more, which go to different players if possible.</summary>
    public void CalculateBattleList(List<BattleTeam> bt, GameMode mode)
    {
        var players = bt.SelectMany(team => team.PlayerList).ToList();
        var titles = GetAllTitleBase();
        foreach (var title in titles)
            title.SetPlayerData(players, mode);

        var earned = titles.Where(title => title.IsValid).OrderByDescending(title => title.TitleValue).ToList();
        var mvpTitle = earned.Find(title => title.TitleId == PlayerBattleTitleBase.MvpId);
        var mvp = mvpTitle?.GetPlayerData();
        mvpTitle?.SaveTitle();

        var chosen = new List<PlayerBattleTitleBase>();
        Choose(title => title.GetPlayerData() != mvp && !chosen.Exists(other => other.GetPlayerData() == title.GetPlayerData()));
        Choose(title => title.GetPlayerData() != mvp);
        Choose(_ => true);

        void Choose(Func<PlayerBattleTitleBase, bool> isAllowed)
        {
            foreach (var title in earned)
            {
                if (chosen.Count == MaxOtherTitles)
                    return;

                if (title == mvpTitle || chosen.Contains(title) || !isAllowed(title))
                    continue;

                title.SaveTitle();
                chosen.Add(title);
            }
        }
    }

    public PlayerBattleTitleBase? GetTitleBase(uint titleId) =>
        Tables.GetTitleData(titleId) is { } title ? new(title) : null;

    public List<PlayerBattleTitleBase> GetAllTitleBase() =>
        [.. Tables.Titles.Datas.Select(title => new PlayerBattleTitleBase(title))];

    public void NotifyDataChange() => DataChangeDlg.Raise();
}
