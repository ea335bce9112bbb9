/*
 * Sends the answers for the current questionnaire and marks it as done once the server responds.
 */
namespace Skirmish.Lobby;

/// <content>Submits the player's answers.</content>
public sealed partial class QuestionnaireDataMgr
{
    /// <param name="answers">The selected options by the number of the question.</param>
    public void ReqSubmit(IReadOnlyDictionary<uint, List<uint>> answers, Action<Msg.CSRspSubmitQues?> callback)
    {
        // Without a questionnaire nothing is sent, and the callback does not run.
        if (_qSet is not { } set)
            return;
        var request = new Msg.CSReqSubmitQues { Group = set.ID };
        foreach (var (question, choices) in answers)
            request.Answers.Add(new Msg.CSDTAnswer { Group = set.ID, Sequence = question, Choices = { choices } });
        Server.RequestAndWait(request, callback);
    }

    [OnMessage]
    private void RspSubmit(Msg.CSRspSubmitQues rsp)
    {
        // The set is kept, so its questions stay readable while HasQuestionnaire turns false.
        _qSet?.IsDone = true;
        DataChangeDlg.Raise();
    }
}
