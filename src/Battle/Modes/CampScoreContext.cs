namespace Skirmish.Battle;

/// <summary>A mode in which each of the two camps has a score.</summary>
public abstract class CampScoreContext<TCfg> : GameContext<TCfg>, IScoreMonitor
    where TCfg : GameModeConfig
{
    private readonly int[] _scoreAry = new int[2];

    /// <summary>True if the time is up, but both camps have the same score.</summary>
    public bool IsOverTime => IsDraw && IsTimeUp;

    protected bool IsDraw => _scoreAry[0] == _scoreAry[1];

    public int GetCampScore(uint campId) => ScoreOf(campId);
    public void ChangeCampScore(int score, Entity ent) => ScoreOf(ent.CampId) += score;

    public override uint GetWinCamp() => GameCommon.GetLeader(_scoreAry[0], _scoreAry[1]);

    /// <summary>True if the time is up. In a draw, the battle lasts longer by the extra time.</summary>
    protected bool IsTimeUpWith(int extraTimeSec) => IsLastSeconds(IsDraw ? -extraTimeSec : 0);

    protected static int SlotOf(uint campId) => campId % 2 == 1 ? 0 : 1;

    protected ref int ScoreOf(uint campId) => ref _scoreAry[SlotOf(campId)];

    protected override void FillResultDataEx(GameResultData result)
    {
        for (var i = 0; i < _scoreAry.Length; i++)
            result.CampValues[i] = (uint)_scoreAry[i];
    }
}
