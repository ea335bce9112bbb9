namespace Skirmish.Client;

/// <summary>The rewards screen: awards for logins, codes and sharing.</summary>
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
