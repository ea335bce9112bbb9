namespace Skirmish.Client;

/// <summary>Rewards for coming back, for codes, and for telling friends.</summary>
[ResourceConfig("UI/Hall/Rewards/UIRewards")]
public sealed class UIRewards : HallScreen<UIRewards>
{
    public PageHost Pages;
    public SceneNode ObjInvite;
    public SceneNode ObjExchange;

    public void OnTab(int idx) => Pages.Show(idx);

    protected override void Initialize()
    {
        ObjInvite.SetActive(GlobalConfig.Instance.TagShowInviteExchange);
        ObjExchange.SetActive(GlobalConfig.Instance.TagShowInviteExchange);
    }
}

public sealed class HallRewardsState : HallScreenState<HallRewardsState, UIRewards>;
