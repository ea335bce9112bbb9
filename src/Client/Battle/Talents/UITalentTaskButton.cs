namespace Skirmish.Client;

/// <summary>A task that a talent gives to the player, and its progress.</summary>
public sealed class UITalentTaskButton : ExplainedIcon
{
    public Label TxtProgress;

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
            if (value == null)
                return;

            value.ProgressChangeCallback += OnProgressChange;
            ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, value.IconId);
            OnProgressChange(value);
        }
    }

    protected override (string Name, string Desc) Explanation => (Task!.Name, Task.Desc);

    private void OnProgressChange(TalentTask task) =>
        TxtProgress.Text = $"{task.CurPrgress / task.Res.ShowUnit}/{task.TotalProgress / task.Res.ShowUnit}";
}
