namespace Skirmish.Client;

/// <summary>Searches for a player by name or id.</summary>
[ResourceConfig("UI/Hall/UIFindPlayer")]
public sealed class UIFindPlayer : UIMenu<UIFindPlayer>
{
    public InputField SearchInput;
    public SceneNode InfoRoot;
    public SceneNode ObjRole;
    public Label ObjRoleTips;
    public PlayerView Found;
    public Label FoundId;
    public Button FollowBtn;
    public Label FollowBtnText;

    private string _search = "";

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        InfoRoot.SetActive(false);
        this.Watch(ShowFollow, Self.FollowListChangeCallback);
    }

    protected override void Uninitialize() => PlayerInfoManager.Instance.CancelRequestPlayerDetailInfo();

    [Control]
    private void OnEditFinish()
    {
        _search = SearchInput.Text.Trim();
        Search();
    }

    // Only one request runs at a time. If the player has entered another text meanwhile, it is searched for next.
    private void Search()
    {
        var search = _search;
        if (search == "")
            return;
        PlayerInfoManager.Instance.RequestPlayerDetailInfo(search, info =>
        {
            if (search == _search)
                OnFindPlayerResult(info);
            else
                Search();
        });
    }

    private void OnFindPlayerResult(PlayerInfo? info)
    {
        InfoRoot.SetActive(info != null);
        ObjRole.SetActive(info == null);
        ObjRoleTips.Text = Texts.Get("FindPlayerEmpty");
        if (info != null)
        {
            Found.Show(info);
            FoundId.Text = Texts.Get("Find_Number", info.UserId);
        }
        ShowFollow();
    }

    private void ShowFollow()
    {
        var isFollowed = Self.FollowList.Contains(Found.UserId);
        FollowBtn.SceneNode.SetActive(Found.UserId != Self.UserId);
        FollowBtn.Interactable = !isFollowed;
        FollowBtnText.Text = Texts.Get(isFollowed ? "Relation_Followed" : "Relation_Follow");
    }

    [Control]
    private void OnClickFollow() => Self.ReqFollow(Found.UserId);

    [Control]
    private void OnClickInfo() => UIHallPlayerInfo.Show(Found.UserId);
}
