namespace Skirmish.Lobby;

/// <content>Requests pieces of a rune from friends.</content>
public sealed partial class RuneDataMgr
{
    /// <summary>Raised when the player has made a request, or a friend has given something.</summary>
    public readonly Signal RuneGiveChangeDlg = new();

    private readonly Dictionary<string, RuneGive> _pastGives = [];
    private readonly Dictionary<string, RuneGive> _newGives = [];
    private string _userId = "";
    private long _lastRequestTime;
    private uint _requestInterval;

    /// <summary>The rune that was requested last; 0 if there was none.</summary>
    public uint CurBlagRuneId { get; private set; }

    /// <summary>Number of pieces that the player has received since the request.</summary>
    public uint CurGotCount { get; private set; }
    /// <summary>Number of pieces that were requested.</summary>
    public uint CanBlagMaxCount { get; private set; }

    /// <summary>Seconds until the next request is possible.</summary>
    public int BlagRemainTime =>
        (int)Math.Clamp(_lastRequestTime + _requestInterval + 1 - ServerClock.Instance.GetSvrTime(), 0, _requestInterval);

    public bool IsBlaging => BlagRemainTime > 0;

    /// <summary>Number of friends who have given something since the request.</summary>
    public int PastGiveCount => _pastGives.Count;

    /// <summary>Gifts that the player has not seen yet.</summary>
    public IReadOnlyCollection<RuneGive> NewGives => _newGives.Values;

    /// <summary>Only common and rare runes can be requested.</summary>
    public List<RuneData> GetAllBlagRune() =>
        [.. RuneList.Where(rune => rune.Quality is Msg.CRYSTALQUALITY.Common or Msg.CRYSTALQUALITY.Rare)];

    /// <summary>Number of pieces of this quality that can be requested at once.</summary>
    public static uint CanBlagCount(Msg.CRYSTALQUALITY quality) =>
        DanDataMgr.Instance.GetSelfDanData()?.GetCanBlagCount(quality) ?? 0;

    public bool CanDoBlag(bool showTips)
    {
        if (IsBlaging)
            return false;
        if (GetAllBlagRune().Count > 0)
            return true;
        if (showTips)
            LobbyHost.Ui.Tip(Texts.Get("Rune_Blag_p2"));
        return false;
    }

    /// <summary>Returns the new gifts, and marks them as seen.</summary>
    public List<RuneGive> GetNewGiveList()
    {
        List<RuneGive> gives = [.. _newGives.Values];
        _newGives.Clear();
        return gives;
    }

    public void ReqBlagRune(uint runeId, uint count) => Server.RequestAndWait<Msg.CSRspRequestCrystal>(
        new Msg.CSReqRequestCrystal { CrystalId = runeId, Count = count }, rsp => TipOnSuccess(rsp != null, "Rune_Blag_Success"));

    /// <param name="blager">The friend who made the request.</param>
    public void ReqGiveRune(string blager, uint runeId, Action<Msg.CSRspDonateCrystal?>? callback = null)
    {
        // Despite its name, Donor is the player who receives the piece.
        var request = new Msg.CSReqDonateCrystal { Donor = blager, CrystalId = runeId };
        Server.RequestAndWait<Msg.CSRspDonateCrystal>(request, OnReply, OnRejected);

        void OnReply(Msg.CSRspDonateCrystal? rsp)
        {
            // Each player can give only once.
            if (rsp != null)
                ClearRequest();
            callback?.Invoke(rsp);
        }

        string? OnRejected(Msg.RESULT code)
        {
            if (code == Msg.RESULT.CrystalDonateFull)
                ClearRequest();
            return null;
        }

        void ClearRequest() => PlayerInfoManager.Instance.GetPlayerInfo(blager).SetRuneBlagState(null);
    }

    private static void Add(Dictionary<string, RuneGive> gives, string giver, uint runeId, uint count) =>
        gives[giver] = new(giver, runeId, count + (gives.GetValueOrDefault(giver)?.Count ?? 0));

    private void InitGifts(Msg.CSRspLogin login)
    {
        // After a reconnect, the gifts that the same player has not seen yet are kept.
        if (_userId != login.Id)
            _newGives.Clear();
        _userId = login.Id;
        _pastGives.Clear();
        (CurBlagRuneId, CurGotCount, CanBlagMaxCount) = (0, 0, 0);
        (_lastRequestTime, _requestInterval) = (login.LastRequestCrystalTime, login.RequestCrystalCDInterval);
        foreach (var (giver, gift) in login.DonateCrystalDatas)
            Add(_newGives, giver, gift.CrystalId, gift.Count);
    }

    [OnMessage]
    private void RspBlagRune(Msg.CSRspRequestCrystal rsp)
    {
        _pastGives.Clear();
        (CurBlagRuneId, CurGotCount, CanBlagMaxCount) = (rsp.RequestCrystal.CrystalId, 0, rsp.RequestCrystal.Count);
        _lastRequestTime = ServerClock.Instance.GetSvrTime();
        RuneGiveChangeDlg.Raise();
    }

    [OnMessage]
    private void RspGiveRune(Msg.CSRspDonateCrystal rsp) => AddRune(rsp.CrystalId, -1);

    [OnMessage]
    private void NtfSelfBlagInfo(Msg.CSNtfSelfCrystalInfo ntf)
    {
        if (ntf.GetSelfCrystalInfo is not { } info)
            return;
        (CurBlagRuneId, CurGotCount, CanBlagMaxCount) = (info.CrystalId, info.Count, info.RequestCount);
        _pastGives.Clear();
        foreach (var gift in info.DonateList)
            Add(_pastGives, gift.Donator, gift.CrystalId, gift.Count);
        RuneGiveChangeDlg.Raise();
    }

    [OnMessage]
    private void NtfReceiveRune(Msg.CSNtfDonateCrystal gift)
    {
        Add(_pastGives, gift.Donator, gift.CrystalId, 1);
        Add(_newGives, gift.Donator, gift.CrystalId, 1);
        CurGotCount += gift.CrystalId == CurBlagRuneId ? 1u : 0;
        AddRune(gift.CrystalId, 1);
        RuneGiveChangeDlg.Raise();
    }
}
