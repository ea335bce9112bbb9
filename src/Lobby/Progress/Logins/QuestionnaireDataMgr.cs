/*
 * Holds the current questionnaire, which the login message replaces and a submit response marks as
 * done. Screens read it through the getters and listen to DataChangeDlg.
 */
namespace Skirmish.Lobby;

/// <summary>The questionnaire that the server has sent to the player.</summary>
public sealed partial class QuestionnaireDataMgr : Manager<QuestionnaireDataMgr>
{
    public readonly Signal DataChangeDlg = new();

    private QuestionnaireSet? _qSet;

    public QuestionnaireSet? GetCurQuestionnaireSet() => _qSet;

    /// <summary>The questionnaire has not been answered yet.</summary>
    public bool HasQuestionnaire() => _qSet is { IsDone: false };

    /// <summary>
    /// The index is a position in the list sorted by question number, not that number itself.
    /// </summary>
    public QuestionnaireData? GetQuestionnaireDataByIdx(uint idx) => _qSet?.DataList.ElementAtOrDefault((int)idx);

    public void NotifyDataChange() => DataChangeDlg.Raise();

    public void ClearData() => _qSet = null;

    /// <summary>
    /// Missing or empty info clears the questionnaire. No signal is raised here, so callers must do
    /// that afterwards.
    /// </summary>
    public void UpdateQuestionnaireData(Msg.CSDTQuesInfo? qinfo) =>
        _qSet = qinfo is { Data.Count: > 0 } ? new(qinfo) : null;

    [AtLogin(LoginStep.Questionnaire)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        UpdateQuestionnaireData(login.QuesInfo);
        DataChangeDlg.Raise();
    }
}
