namespace Skirmish.Client;

/// <summary>How far a task is; held, it tells what it is about.</summary>
public sealed class UITalentTaskButton : Component
{
    public Image ImgIcon;
    public Label TxtProgress;
    public SceneNode TipsNode;
    public Label TipsName;
    public Label TipsDesc;

    [Optional]
    public TalentTask? Task
    {
        get;
        set
        {
            if (field == value)
                return;

            field?.ProgressChangeCallback -= OnProgressChange;
            field = value;
            TipsNode.SetActive(false);
            if (value == null)
                return;

            value.ProgressChangeCallback += OnProgressChange;
            ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, value.IconId);
            OnProgressChange(value);
        }
    }

    [Control]
    private void OnPress()
    {
        (TipsName.Text, TipsDesc.Text) = (Task!.Name, Task.Desc);
        TipsNode.SetActive(true);
    }

    [Control]
    private void OnRelease() => TipsNode.SetActive(false);

    private void OnProgressChange(TalentTask task) =>
        TxtProgress.Text = $"{task.CurPrgress / task.Res.ShowUnit}/{task.TotalProgress / task.Res.ShowUnit}";
}
