/*
 * Lists recommended or found clans, shows the selected one, and lets the player apply to join it.
 * Requests go to CorpsManager, and their results return through two callbacks that both end in
 * RefreshList. That method stores the list and picks a selection, and SelectCorps then draws rows
 * and details. The join button is also refreshed on clan updates, since an application can change
 * its state without a new list.
 */
namespace Skirmish.Client;

/// <summary>Searches clans, and shows their details.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsSearch")]
public sealed class UIHallCorpsSearch : UIMenu<UIHallCorpsSearch>
{
    public RowList CorpsItemRoot;
    public SceneNode GoNoCorps;
    public InputField SearchInput;

    /// <summary>The details of the selected clan.</summary>
    public SceneNode ObjChosen;
    public ClanSign Sign;
    public Label TxtName;
    public Label CorpsDesc;
    public PlayerView Captain;
    public Label[] Attrs;
    public Button BtnJoin;
    public Label TxtJoin;
    public SceneNode ObjCreateCorps;

    private IReadOnlyList<CorpsInfo> _list = [];
    /// <summary>
    /// The selected clan, or null if none is. The join button and its handler work on this one.
    /// </summary>
    private CorpsInfo? _curCorps;

    private static CorpsManager Clan => CorpsManager.Instance;

    /// <summary>Searches for a clan by its id or name.</summary>
    public static void Show(string idOrName)
    {
        // The popup comes first, because the results reach it through the listener that its
        // Initialize registers.
        ShowPopup().SearchInput.Text = idOrName;
        Clan.ReqSearchCorps(idOrName);
    }

    protected override void Initialize()
    {
        ObjCreateCorps.SetActive(!Clan.IsInCorps);
        BtnJoin.SceneNode.SetActive(!Clan.IsInCorps);
        if (!Clan.IsInCorps)
            this.Watch(HallCorpsState.EnterAfterJoining, Clan.UpdateCallback);
        this.Watch(ShowJoin, Clan.UpdateCallback);
        SearchInput.EndEdit.Add(OnEditFinish);
        this.Listen(Clan.RecommandListUpdateCallback, OnRecommandListUpdate);
        this.Listen(Clan.CorpsSearchCallback, RefreshList);
        // With no recommendations at hand, new ones are requested. The empty list shows until
        // OnRecommandListUpdate brings them.
        if (Clan.RecommendCorpsList.Count == 0)
            Clan.ReqRefreshRecommendList();
        RefreshList(Clan.RecommendCorpsList);
    }

    private void OnRecommandListUpdate(IReadOnlyList<CorpsInfo> list)
    {
        // The recommendations do not answer a search, so the old search text is removed.
        SearchInput.Text = "";
        RefreshList(list);
    }

    private void RefreshList(IReadOnlyList<CorpsInfo> list)
    {
        _list = list;
        GoNoCorps.SetActive(list.Count == 0);
        // Players without a clan first see the explanation of clans, so nothing is selected for them unless there is a single result.
        var first = Clan.IsInCorps || list.Count == 1 ? list.FirstOrDefault() : null;
        // A selection that is still in the new list is kept. Otherwise, of five results a clan
        // member gets the first and a player without a clan gets none.
        SelectCorps(list.Contains(_curCorps) ? _curCorps : first);
    }

    /// <summary>
    /// The rows receive this method as their callback. Refilling the list on each selection moves
    /// the mark to the new row.
    /// </summary>
    private void SelectCorps(CorpsInfo? corps)
    {
        _curCorps = corps;
        CorpsItemRoot.Fill(_list, (UICorpsInfoItem row, CorpsInfo info) => row.Init(info, info == corps, SelectCorps));
        ObjChosen.SetActive(corps != null);
        ShowJoin();
        if (corps == null)
            return;
        Sign.Show(corps.LogoId);
        Captain.Show(corps.Captain);
        (TxtName.Text, CorpsDesc.Text) = (corps.Name, corps.Desc);
        // The labels set the count: one without a matching attribute shows the default value
        // instead of failing.
        for (var i = 0; i < Attrs.Length; i++)
            Attrs[i].Text = $"{corps.Attrs.ElementAtOrDefault(i)}";
    }

    /// <summary>
    /// Disables the button without a selection or after an application. Other obstacles leave it
    /// enabled, and OnClickJoin explains them.
    /// </summary>
    private void ShowJoin()
    {
        var hasApplied = _curCorps != null && Clan.HasApplied(_curCorps.Id);
        BtnJoin.Interactable = _curCorps != null && !hasApplied;
        TxtJoin.Text = Texts.Get(hasApplied ? "Corps_Asked" : "Corps_Join");
    }

    /// <summary>
    /// Empty input returns to the recommendations already loaded, without a request.
    /// </summary>
    private void OnEditFinish(string text)
    {
        if (text.Trim() == "")
            RefreshList(Clan.RecommendCorpsList);
        else
            Clan.ReqSearchCorps(text.Trim());
    }

    [Control]
    private void OnClickJoin()
    {
        if (_curCorps is not { } corps)
            return;
        if (FindObstacle(corps) is { } reason)
            UIPopupTips.ShowLocalized(reason);
        else
            Clan.ReqJoinCorps(corps.Id);
    }

    /// <summary>
    /// Returns the text key of the first obstacle, or null if the player may apply. A level equal
    /// to the limit is enough.
    /// </summary>
    private static string? FindObstacle(CorpsInfo corps) =>
        Clan.IsInCorps ? "Corps_AlreadyInCorps"
        : SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level) < corps.JoinLvlLimit ? "Corps_LevelLimit"
        : corps.MemberFull ? "Corps_MemberFull"
        : null;

    [Control]
    private void OnClickCreateCorps()
    {
        if (!CorpsManager.IsOpen)
        {
            UIPopupTips.ShowLocalized("Corps_NotOpen");
            return;
        }
        Close();
        UIHallCorpsCreate.ShowPopup();
    }

    [Control] private void OnClickRefresh() => Clan.ReqRefreshRecommendList();
}
