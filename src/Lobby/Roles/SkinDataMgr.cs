namespace Skirmish.Lobby;

/// <summary>The outfits of all roles: which there are, which the player has, and what each role wears.</summary>
public sealed class SkinDataMgr : Manager<SkinDataMgr>
{
    /// <summary>The player has others than before, some role wears another one, or others are on sale.</summary>
    public readonly Signal skinDataChangeDlg = new();

    // By role, the everyday ones first.
    private ILookup<uint, SkinData> _skinData = Array.Empty<SkinData>().ToLookup(skin => skin.RoleId);

    private SkinData[] All { get; set; } = [];

    /// <summary>
    /// What the hall recommends: the first of the chosen ones that the player could still have. Null when there is none.
    /// </summary>
    public SkinData? SpcSkinData => Tables.CommonCfgInfo.LimitSkinIds.Select(GetSkinDataBySkinId)
        .FirstOrDefault(skin => skin is { IsRealOwn: false, IsTimeLimitValid: true });

    /// <summary>Without the plain ones.</summary>
    public int AllOwnSkinCount => All.Count(skin => skin is { IsRealOwn: true, IsDefaultSkin: false });

    public override void Initialize()
    {
        base.Initialize();
        Holding.Keep(
            Msg.ITEMTYPE.Skin, id => GetSkinDataBySkinId((uint)id) is { IsRealOwn: true } ? 1 : 0, skin => AddSkin((uint)skin.Id));
        Every(1, EndTrials);
        GoodsBuyData.AddCheckData(eGoodsBuyDataSource.Skin, () => All, skinDataChangeDlg);
    }

    public SkinData? GetSkinDataBySkinId(uint skinId) =>
        _skinData[SkinIds.RoleOf(skinId)].FirstOrDefault(skin => skin.SkinId == skinId);

    /// <summary>Those that can be had by now, and those that the player has.</summary>
    public List<SkinData> GetSkinListByRoleId(uint rid) =>
        [.. _skinData[rid].Where(skin => skin.CanShow() || skin.IsBPLvAward() || skin.IsOwn)];

    /// <summary>The plain one at worst; null for a role that does not exist.</summary>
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

    // Whoever wore such an outfit has his plain one on again.
    private void EndTrials()
    {
        var over = Array.FindAll(All, static skin => skin is { ExpEndTime: > 0, IsExperiencing: false });
        foreach (var skin in over)
        {
            if (!_skinData[skin.RoleId].Any(other => other.IsUse))
                SetUseSkin(SkinIds.PlainOf(skin.RoleId));
            skin.ExpEndTime = 0;
        }
        if (over.Length > 0)
            skinDataChangeDlg.Raise();
    }

    /// <param name="buyType">The currency.</param>
    /// <param name="discountTicketId">0 for none.</param>
    public void ReqBuySkin(
        uint skinId, Msg.ITEMTYPE buyType, Action<Msg.CSRspBuySkin?>? callback = null, uint discountTicketId = 0) =>
        Server.AskAndWait(new Msg.CSReqBuySkin { SkinId = skinId, Type = buyType, CouponId = discountTicketId }, callback);

    /// <summary>The outfit's role wears it from now on.</summary>
    public void ReqUseSkin(uint skinId, Action<Msg.CSRspDressSkin?>? callback = null) =>
        Server.AskAndWait(
            new Msg.CSReqDressSkin { RoleId = SkinIds.RoleOf(skinId), Id = SkinIds.NumberOf(skinId) == 0 ? 0 : skinId }, callback);

    /// <summary>The player may wear it until then.</summary>
    internal void Lend(uint skinId, long endTime)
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
            Holding.Of(Msg.ITEMTYPE.HeadPic)?.Change(new(Msg.ITEMTYPE.HeadPic, (int)portrait, 1));
    }

    private void SetUseSkin(uint id)
    {
        foreach (var skin in _skinData[SkinIds.RoleOf(id)])
            skin.IsUse = skin.SkinId == id;
    }

    [OnMessage]
    private void RspUseSkin(Msg.CSRspDressSkin rsp)
    {
        SetUseSkin(rsp.Id == 0 ? SkinIds.PlainOf(rsp.RoleId) : rsp.Id);
        SelfPlayerInfo.Instance.TurnTo(rsp.RoleId);
        skinDataChangeDlg.Raise();
    }

    [AtLogin(LoginStep.Skins)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        // Some rows belong to no role.
        var ids = Tables.Roles.Datas.Select(role => SkinIds.PlainOf(role.Id))
            .Union(Tables.Skins.Dict.Keys.Where(id => SkinIds.RoleOf(id) != 0));
        _skinData = ids.Select(id => new SkinData(id))
            .OrderBy(skin => skin.Quality).ThenBy(skin => skin.SkinIdx)
            .ToLookup(skin => skin.RoleId);
        All = [.. _skinData.SelectMany(role => role)];
        foreach (var item in login.SkinList?.Items ?? [])
            if (GetSkinDataBySkinId(item.Id) is { } skin)
                (skin.IsRealOwn, skin.ExpEndTime) = (item.ExperienceEndTime == 0, item.ExperienceEndTime);

        // Everybody wears his plain one, also those who move in later.
        foreach (var skin in All)
            skin.IsUse = skin.IsDefaultSkin;
        foreach (var role in login.Role?.Roles ?? [])
            SetUseSkin(role.SkinId == 0 ? SkinIds.PlainOf(role.Id) : role.SkinId);
        skinDataChangeDlg.Raise();
    }
}
