using System.Globalization;

namespace Skirmish.Battle;

/// <summary>Determines who earns a title in a battle.</summary>
public class PlayerBattleTitleBase(Msg.TitleData baseData)
{
    public const uint MvpId = 1;

    private readonly TitleStatistic? _statistic = TitleStatistic.Find(baseData.Id);

    /// <summary>Sorted by the title's statistic, the best player first.</summary>
    private readonly List<BattlePlayer> _playerData = [];

    public Msg.TitleData BaseData { get; } = baseData;
    public uint TitleId => BaseData.Id;

    /// <summary>The weight of the title. Titles with a higher value are awarded first.</summary>
    public float TitleValue { get; private set; }

    /// <summary>True if a player has earned the title.</summary>
    public bool IsValid { get; private set; }

    /// <summary>The user id of the best player, even if that player has not earned the title.</summary>
    public string UsrId => _playerData.Count >= 2 ? _playerData[0].UserId : "";

    public void SetPlayerData(List<BattlePlayer> bpl, GameMode mode)
    {
        _playerData.Clear();
        IsValid = false;
        if (_statistic == null || !IsAvailableIn(mode))
            return;

        _playerData.AddRange(bpl);
        InsertionSorter.InsertionSort(_playerData, Compare);
        CheckValidAndValue();
    }

    /// <summary>The player who earned the title. Null if there is none.</summary>
    public BattlePlayer? GetPlayerData() => IsValid ? _playerData[0] : null;

    /// <summary>The number that is displayed with the title.</summary>
    public int GetDataValue()
    {
        if (_playerData.Count < 2)
            return 0;

        return (int)(TitleId == MvpId ? _playerData[0].Score : _statistic!.CountOf(_playerData[0]));
    }

    public void SaveTitle() => GetPlayerData()?.AddTitleData(TitleId, GetDataValue());

    private bool IsAvailableIn(GameMode mode)
    {
        var number = ((int)mode).ToString(CultureInfo.InvariantCulture);
        return BaseData.MapTypes.Split(',', StringSplitOptions.TrimEntries).Any(part => part == "0" || part == number);
    }

    private int Compare(BattlePlayer a, BattlePlayer b)
    {
        var order = _statistic!.Read(b).CompareTo(_statistic.Read(a));
        return _statistic.LowestFirst ? -order : order;
    }

    /// <summary>If two players share the first place, nobody earns the title.</summary>
    private void CheckValidAndValue()
    {
        if (_playerData.Count < 2 || Compare(_playerData[0], _playerData[1]) == 0)
            return;

        var count = _statistic!.CountOf(_playerData[0]);
        IsValid = _statistic.LowestFirst ? count <= BaseData.ThresholdValue : count >= BaseData.ThresholdValue;
        if (TitleId == MvpId || _statistic.LowestFirst)
            TitleValue = float.MaxValue;
        else
            TitleValue = BaseData.UnitValue == 0 ? 0 : (float)count / BaseData.UnitValue;
    }
}
