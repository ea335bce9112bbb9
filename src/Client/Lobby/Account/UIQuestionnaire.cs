namespace Skirmish.Client;

/// <summary>A survey. It can be submitted when all questions are answered.</summary>
[ResourceConfig("UI/Popup/UIQuestionnaire")]
public sealed class UIQuestionnaire : UIMenu<UIQuestionnaire>
{
    public RowList Content;
    public Button SubmitBtn;

    /// <summary>A note that answers are missing.</summary>
    public Label TxtMissing;

    /// <summary>The awards for submitting the survey.</summary>
    public RowList Awards;

    private readonly List<UIQuestionnaireItem> _items = [];

    protected override void Initialize()
    {
        if (QuestionnaireDataMgr.Instance.GetCurQuestionnaireSet() is not { } set)
            return;
        Content.Fill(set.DataList.Index(), (UIQuestionnaireItem item, (int Index, QuestionnaireData Question) entry) =>
        {
            item.Initialize(entry.Question, entry.Index);
            _items.Add(item);
        });
        Awards.FillAwards(set.Award);
    }

    protected override void OnLateUpdate()
    {
        SubmitBtn.Interactable = _items.Count > 0 && _items.TrueForAll(static item => item.IsAnswered);
        TxtMissing.SceneNode.SetActive(!SubmitBtn.Interactable);
    }

    [Control]
    private void OnClickSubmit() =>
        QuestionnaireDataMgr.Instance.ReqSubmit(_items.ToDictionary(item => item.No, item => item.GetSelections()), reply =>
        {
            if (reply == null)
                return;
            UIPopupTips.ShowLocalized("QuestionnaireSuccess");
            if (this)
                Close();
        });
}
