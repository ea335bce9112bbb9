namespace Skirmish.Client;

/// <summary>Recruitment messages of clans, newest last.</summary>
[ResourceConfig("UI/Hall/Corps/UIRecruitChat")]
public sealed class UIRecruitChat : Component
{
    public MeasuredList ChatItemFiller;
    public SceneNode Quiet;

    // Also refreshed when the player's clan changes, because clan members cannot join another one.
    protected override void OnCreate() =>
        this.Watch(RefreshContent, CorpsManager.Instance.NewRecruitCallback, CorpsManager.Instance.UpdateCallback);

    private void RefreshContent()
    {
        ChatItemFiller.Fill(CorpsManager.Instance.RecruitList, (UIRecruitChatItem row, CorpsRecruitInfo post) => row.Init(post));
        Quiet.SetActive(CorpsManager.Instance.RecruitList.Count == 0);
        CorpsManager.Instance.SetAllRecruitReaded();
    }
}
