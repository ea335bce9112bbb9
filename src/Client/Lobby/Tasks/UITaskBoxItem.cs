namespace Skirmish.Client;

/// <summary>A chest for so many finished tasks.</summary>
public sealed class UITaskBoxItem : Component
{
    public UIChestIcon Box;
    public Label Score;

    /// <summary>It can be opened.</summary>
    public SceneNode Finish;
    public SceneNode Got;

    public TaskBoxInfo? Data { get; private set; }

    /// <param name="toAddScore">Points that are still flying to the bar.</param>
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
