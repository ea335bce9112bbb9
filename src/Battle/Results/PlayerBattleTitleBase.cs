namespace Skirmish.Battle;

/// <summary>One title, judged for one battle.</summary>
public class PlayerBattleTitleBase
{
    public const uint MvpId = 1;

    public uint TitleId { get; set; }
    public Msg.TitleData BaseData { get; set; } = null!;

    /// <summary>Its weight: larger ones are chosen first.</summary>
    public float TitleValue { get; private set; }
    public bool IsValid { get; private set; }
    public string UsrId => throw new NotSupportedException("PlayerBattleTitleBase.UsrId");

    public void SetPlayerData(List<BattlePlayer> bpl, GameMode mode) => throw new NotSupportedException("PlayerBattleTitleBase.SetPlayerData");
    public void CheckValidAndValue() => throw new NotSupportedException("PlayerBattleTitleBase.CheckValidAndValue");
    public int GetDataValue() => throw new NotSupportedException("PlayerBattleTitleBase.GetDataValue");
    public void SaveTitle() => throw new NotSupportedException("PlayerBattleTitleBase.SaveTitle");
    public BattlePlayer? GetPlayerData() => throw new NotSupportedException("PlayerBattleTitleBase.GetPlayerData");
}
