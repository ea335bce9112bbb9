namespace Skirmish.Client;

/// <summary>A chest for a number of task points.</summary>
public sealed class UITaskBoxItem : Component
{
    public UIChestIcon Box;
    public Label Score;

    /// <summary>Shown if the chest can be opened.</summary>
    public SceneNode Finish;
    public SceneNode Got;

    public TaskBoxInfo? Data { get; private set; }

    /// <param name="toAddScore">Points whose animation has not ended yet. They are not shown yet.</param>
    public void Init(TaskBoxInfo data, uint toAddScore = 0)
    {
        Data = data;
        Score.Text = $"{data.Score}";
        Box.Init(data.Data.BoxId, OnClick, data.IsGot);
        Finish.SetActive(!data.IsGot && data.CurrentScore >= data.Score + toAddScore);
        Got.SetActive(data.IsGot);
    }

    private void OnClick()
    {
        if (Data!.IsFinish)
            TaskMgr.Instance.ReqGetBoxAward(Data.Type, Data.Index);
        else
            UIPopupChest.Show(Data.Data.BoxId);
    }
}
