namespace Skirmish.Lobby;

public enum eRuneSortType { SortByLv = 1, SortByQuality = 2 }

/// <summary>The player's runes, the pages on which they are equipped, and the player's level, which depends on them.</summary>
public sealed partial class RuneDataMgr : Manager<RuneDataMgr>
{
    /// <summary>Raised when runes, their levels, their pieces or their slots have changed.</summary>
    public readonly Signal DataChangeDlg = new();

    /// <summary>Raised when a page was added or renamed.</summary>
    public readonly Signal RunePageChangeDlg = new();

    /// <summary>Raised with a role that uses another page now.</summary>
    public readonly Signal<uint> RoleRunePageChangeDlg = new();

    private readonly List<RuneData> _runes = [];
    private readonly List<RunePage> _pages = [];

    public eRuneSortType SortType { get; set; } = eRuneSortType.SortByQuality;

    /// <summary>In the selected order.</summary>
    public IEnumerable<RuneData> RuneList => SortType == eRuneSortType.SortByLv
        ? _runes.OrderByDescending(rune => rune.Lv).ThenByDescending(rune => rune.Quality).ThenByDescending(rune => rune.ID)
        : _runes.OrderByDescending(rune => rune.Quality).ThenBy(rune => rune.Name, StringComparer.CurrentCulture);

    /// <summary>Sorted by number.</summary>
    public IReadOnlyList<RunePage> RunePages => _pages;

    /// <summary>Number of unlocked slots, which is the same on all pages.</summary>
    public uint PlaceCount { get; private set; }

    /// <summary>The player's level.</summary>
    public uint GenLv => (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level);

    public uint CurGenExp => (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Exp);

    /// <summary>The player has reached a level that has not been shown yet.</summary>
    public bool NeedShowLevelUp { get; set; }

    public bool HasRuneCanUpgrade => _runes.Exists(rune => rune.HasEnoughChipToUpgrade);

    public override void Initialize()
    {
        base.Initialize();
        ItemStorage.Register(
            Msg.ITEMTYPE.Crystal,
            id => GetRuneChipCount((uint)id), pieces => AddRune((uint)pieces.Id, pieces.Count), "RuneNotEnough");
    }

    public RuneData? GetRuneDataById(uint id) => _runes.Find(rune => rune.ID == id);

    public uint GetRuneChipCount(uint runeId) => GetRuneDataById(runeId)?.ChipCount ?? 0;

    /// <summary>Runes at the highest level that still have pieces.</summary>
    public List<RuneData> GetAllMaxRune() => [.. RuneList.Where(rune => rune is { IsMaxLv: true, ChipCount: > 0 })];

    /// <summary>Parses a list in a table, such as "3,7". Returns the runes that exist, common ones first.</summary>
    public static List<RuneData> ParseRunes(string info) =>
        [.. Tables.ReadRunes(info).OrderBy(rune => rune.Quality).ThenBy(rune => rune.Id).Select(rune => new RuneData(rune.Id))];

    public RunePage? GetRunePageByNum(uint num) => _pages.Find(page => page.Num == num);

    /// <summary>The page that the role uses. The default is the first page.</summary>
    public RunePage? GetRunePageOf(uint roleId) =>
        GetRunePageByNum(RoleDataMgr.Instance.GetRoleDataById(roleId)?.RunePageNum ?? 1) ?? _pages.FirstOrDefault();

    /// <summary>The slot requires a higher level.</summary>
    public bool CheckLock(uint slot) => slot > PlaceCount;

    /// <summary>The slot can be unlocked now, for a price.</summary>
    public bool CheckAdvanceUnlock(uint slot) => slot == PlaceCount + 1;

    /// <summary>The level at which the slot is unlocked for free.</summary>
    public uint CheckUnlockLv(uint slot) => Tables.GetRuneSlot(slot)?.Level ?? 1;

    private void AddRune(uint runeId, int count)
    {
        if (GetRuneDataById(runeId) is not { } rune)
        {
            if (count <= 0)
                return;
            _runes.Add(rune = new(runeId));
        }
        rune.ChipCount = (uint)Math.Max(0, rune.ChipCount + count);
        DataChangeDlg.Raise();
    }

    private void SetLevel(uint level, uint exp, uint slots)
    {
        SelfPlayerInfo.Instance.SetAttrValue(PlayerAttrType.Level, level);
        SelfPlayerInfo.Instance.SetAttrValue(PlayerAttrType.Exp, exp);
        PlaceCount = slots;
        DataChangeDlg.Raise();
    }

    // The player may have reached a higher level in the battle.
    [OnMessage]
    private void NtfPvpStatus(Msg.CSNtfPvpStatus status)
    {
        PlaceCount = Math.Max(PlaceCount, Tables.GetOpenRuneSlots(status.Lvl));
        DataChangeDlg.Raise();
    }

    [AtLogin(LoginStep.Runes)]
    private void InitDataByLogin(Msg.CSRspLogin login)
    {
        _runes.Clear();
        _pages.Clear();
        NeedShowLevelUp = false;
        PlaceCount = login.CrystalPages?.CrystalSlotsCount ?? 0;
        foreach (var item in (login.CrystalList?.Items ?? []).Where(item => Tables.GetRune(item.Id) != null))
            _runes.Add(new(item.Id) { Lv = item.Lvl, ChipCount = item.Count });
        foreach (var (num, data) in (login.CrystalPages?.Pages ?? []).OrderBy(page => page.Key))
        {
            var page = new RunePage(num, data.Name);
            foreach (var (slot, rune) in data.Crystals.Where(entry => GetRuneDataById(entry.Value) != null))
                page.UpdateUsedRune(slot, rune);
            _pages.Add(page);
        }
        if (_pages.Count == 0)
            _pages.Add(new(1, ""));
        InitGifts(login);
        DataChangeDlg.Raise();
        RunePageChangeDlg.Raise();
    }
}
