namespace Skirmish.Client;

/// <summary>Advertisements of clans that look for members, the newest below.</summary>
[ResourceConfig("UI/Hall/Corps/UIRecruitChat")]
public sealed class UIRecruitChat : Component
{
    public MeasuredList ChatItemFiller;
    public SceneNode Quiet;

    // Whoever has found a clan meanwhile can join no other.
    protected override void OnCreate() =>
        this.Watch(RefreshContent, CorpsManager.Instance.NewRecruitCallback, CorpsManager.Instance.UpdateCallback);

    private void RefreshContent()
    {
        ChatItemFiller.Fill(CorpsManager.Instance.RecruitList, (UIRecruitChatItem row, CorpsRecruitInfo post) => row.Init(post));
        Quiet.SetActive(CorpsManager.Instance.RecruitList.Count == 0);
        CorpsManager.Instance.SetAllRecruitReaded();
    }
}
