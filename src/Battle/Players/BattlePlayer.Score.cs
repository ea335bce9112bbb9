namespace Skirmish.Battle;

/// <content>The result score, the mode's score and the battle's titles.</content>
public partial class BattlePlayer
{
    /// <summary>The player and the change that was applied.</summary>
    public Action<BattlePlayer, int>? ModeScoreChangeCallback;

    private readonly Dictionary<uint, int> _titleDic = [];

    public long Score { get; set; }
    public int ModeScore => Stat.ModeScore;

    /// <summary>0 while the mode does not count it.</summary>
    public int ValidModeScore => ModeScore != 0 && Context.CheckModeScoreValid(this) ? ModeScore : 0;

    /// <summary>Never falls below 0.</summary>
    public void ChangeModeScore(int delta) => throw new NotSupportedException("BattlePlayer.ChangeModeScore");

    public void ClearTitleData() => _titleDic.Clear();
    public void AddTitleData(uint titleId, int dataValue) => _titleDic[titleId] = dataValue;
    public Dictionary<uint, int> GetTitleData() => _titleDic;

    public List<Msg.CSDTRoleStat> CollectRoleStats() => throw new NotSupportedException("BattlePlayer.CollectRoleStats");
}
