namespace Skirmish.Lobby;

/// <summary>The outfits of all roles, which of them the player owns, and which each role wears.</summary>
public sealed class SkinDataMgr : Manager<SkinDataMgr>
{
    /// <summary>Raised when the player's outfits have changed, or those that roles wear, or those on sale.</summary>
    public readonly Signal skinDataChangeDlg = new();

    // By role. The outfits of a role are sorted by quality, the lowest first.
    private ILookup<uint, SkinData> _skinData = Array.Empty<SkinData>().ToLookup(skin => skin.RoleId);

    private SkinData[] All { get; set; } = [];

    /// <summary>
    /// The outfit that the hall recommends: the first one in the table that the player can still get. Null if there is none.
    /// </summary>
    public SkinData? SpcSkinData => Tables.CommonCfgInfo.LimitSkinIds.Select(GetSkinDataBySkinId)
        .FirstOrDefault(skin => skin is { IsRealOwn: false, IsTimeLimitValid: true });

    /// <summary>Without default outfits.</summary>
    public int AllOwnSkinCount => All.Count(skin => skin is { IsRealOwn: true, IsDefaultSkin: false });

    public override void Initialize()
    {
        base.Initialize();
        ItemStorage.Register(
            Msg.ITEMTYPE.Skin, id => GetSkinDataBySkinId((uint)id) is { IsRealOwn: true } ? 1 : 0, skin => AddSkin((uint)skin.Id));
        Every(1, EndTrials);
        GoodsBuyData.AddCheckData(eGoodsBuyDataSource.Skin, () => All, skinDataChangeDlg);
    }

    public SkinData? GetSkinDataBySkinId(uint skinId) =>
        _skinData[SkinIds.RoleOf(skinId)].FirstOrDefault(skin => skin.SkinId == skinId);

    /// <summary>Outfits that are available, and those that the player has.</summary>
    public List<SkinData> GetSkinListByRoleId(uint rid) =>
        [.. _skinData[rid].Where(skin => skin.CanShow() || skin.IsBPLvAward() || skin.IsOwn)];

    /// <summary>The default outfit if no other is worn. Null if the role does not exist.</summary>
    public SkinData? GetUseSkinByRoleId(uint rid) =>
        _skinData[rid].FirstOrDefault(skin => skin.IsUse) ?? _skinData[rid].FirstOrDefault();

    public List<SkinData> GetAllNewSkinDatas() => [.. All.Where(skin => skin.IsNew())];

    /// <param name="quality">0 for all.</param>
    public List<uint> GetSkinIds(uint quality) =>
        [.. Tables.Skins.Dict.Values.Where(skin => quality == 0 || skin.Quality == quality).Select(skin => skin.Id)];

    public Msg.SkinData? GetSkinBaseInfoByHeadId(uint headId) =>
        Tables.Skins.Dict.Values.FirstOrDefault(skin => skin.HeadPicId == headId);

    /// <summary>The outfits of the soul-stone shop.</summary>
    public List<uint> GetAllSkinByOnlyWraitstone() =>
        [.. Tables.Skins.Dict.Values.Where(skin => skin.Consumes is [{ Type: Msg.ITEMTYPE.SoulStone }]).Select(skin => skin.Id)];

    // A role whose outfit has expired wears its default one again.
    private void EndTrials()
    {
        var expired = Array.FindAll(All, static skin => skin is { ExpEndTime: > 0, IsExperiencing: false });
        foreach (var skin in expired)
        {
            if (!_skinData[skin.RoleId].Any(other => other.IsUse))
                SetUseSkin(SkinIds.DefaultOf(skin.RoleId));
            skin.ExpEndTime = 0;
        }
        if (expired.Length > 0)
            skinDataChangeDlg.Raise();
    }

    /// <param name="buyType">The currency to pay with.</param>
    /// <param name="discountTicketId">0 for none.</param>
    public void ReqBuySkin(
        uint skinId, Msg.ITEMTYPE buyType, Action<Msg.CSRspBuySkin?>? callback = null, uint discountTicketId = 0) =>
        Server.RequestAndWait(new Msg.CSReqBuySkin { SkinId = skinId, Type = buyType, CouponId = discountTicketId }, callback);

    /// <summary>Makes the outfit's role wear it.</summary>
    public void ReqUseSkin(uint skinId, Action<Msg.CSRspDressSkin?>? callback = null) =>
        Server.RequestAndWait(
            new Msg.CSReqDressSkin { RoleId = SkinIds.RoleOf(skinId), Id = SkinIds.NumberOf(skinId) == 0 ? 0 : skinId }, callback);

    /// <summary>Starts a trial that lasts until the given time.</summary>
    internal void StartTrial(uint skinId, long endTime)
    {
        if (GetSkinDataBySkinId(skinId) is not { IsRealOwn: false } skin)
            return;
        skin.ExpEndTime = endTime;
        skinDataChangeDlg.Raise();
    }

    private void AddSkin(uint skinId)
    {
        if (GetSkinDataBySkinId(skinId) is { } skin)
            (skin.IsRealOwn, skin.ExpEndTime) = (true, 0);
        skinDataChangeDlg.Raise();
        if (Tables.Skins.GetData(skinId) is { HeadPicId: not 0 and var portrait })
            ItemStorage.Of(Msg.ITEMTYPE.HeadPic)?.Change(new(Msg.ITEMTYPE.HeadPic, (int)portrait, 1));
    }

    private void SetUseSkin(uint id)
    {
        foreach (var skin in _skinData[SkinIds.RoleOf(id)])
            skin.IsUse = skin.SkinId == id;
    }

    [OnMessage]
    private void RspUseSkin(Msg.CSRspDressSkin rsp)
    {
        SetUseSkin(rsp.Id == 0 ? SkinIds.DefaultOf(rsp.RoleId) : rsp.Id);
        SelfPlayerInfo.Instance.SetLastRole(rsp.RoleId);
        skinDataChangeDlg.Raise();
    }

    [AtLogin(LoginStep.Skins)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        // Some rows belong to no role.
        var ids = Tables.Roles.Datas.Select(role => SkinIds.DefaultOf(role.Id))
            .Union(Tables.Skins.Dict.Keys.Where(id => SkinIds.RoleOf(id) != 0));
        _skinData = ids.Select(id => new SkinData(id))
            .OrderBy(skin => skin.Quality).ThenBy(skin => skin.SkinIdx)
            .ToLookup(skin => skin.RoleId);
        All = [.. _skinData.SelectMany(role => role)];
        foreach (var item in login.SkinList?.Items ?? [])
            if (GetSkinDataBySkinId(item.Id) is { } skin)
                (skin.IsRealOwn, skin.ExpEndTime) = (item.ExperienceEndTime == 0, item.ExperienceEndTime);

        // All roles start with their default outfit, including those that the player gets later.
        foreach (var skin in All)
            skin.IsUse = skin.IsDefaultSkin;
        foreach (var role in login.Role?.Roles ?? [])
            SetUseSkin(SkinIds.DefaultOf(role.Id) + SkinIds.NumberOf(role.SkinId));
        skinDataChangeDlg.Raise();
    }
}
