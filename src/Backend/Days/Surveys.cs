namespace Skirmish.Backend;

/// <summary>
/// Surveys for players. Each survey becomes available after a number of login days, and stays until the player has answered it.
/// </summary>
public static class Surveys
{
    public static void BeginDay(GameServer server, Msg.CSRspLogin login)
    {
        var answeredGroups = server.Store.Get<Diary>(login.Id).Answers.Select(answer => answer.Group).ToHashSet();
        var next = Tables.Questions.Datas.GroupBy(row => row.Group)
            .Where(questions => !answeredGroups.Contains(questions.Key) && questions.All(row => IsDue(row, login)))
            .MinBy(questions => questions.Key);
        login.QuesInfo = next == null ? null : new()
        {
            Group = next.Key,
            Data = { next.Select(Describe) },
            Awards = { next.SelectMany(row => row.Awards) },
        };
    }

    [RequestHandler(Msg.CSMsgID.ReqSubmitQues)]
    public static Msg.CSRspSubmitQues Submit(Player player, Msg.CSReqSubmitQues request)
    {
        var survey = player.Login.QuesInfo;
        if (survey?.Group != request.Group || request.Answers.Count != survey.Data.Count
            || !survey.Data.All(question => IsAnswered(question, request)))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        player.Server.Store.Get<Diary>(player.Id).Answers.AddRange(request.Answers);
        player.Login.QuesInfo = null;
        return new() { Awards = { player.Give(survey.Awards) } };
    }

    private static bool IsDue(Msg.QuesData row, Msg.CSRspLogin login) =>
        row.Conds.All(cond => cond.Type == Msg.CONDTYPE.CumulativeLoginDays && login.LoginDays >= cond.Para[0]);

    private static Msg.CSDTQuesData Describe(Msg.QuesData row) =>
        new() { Sequence = row.Sequence, Subject = row.Subject, Single = row.Single != 0, Choices = { row.Choices } };

    private static bool IsAnswered(Msg.CSDTQuesData question, Msg.CSReqSubmitQues request) =>
        request.Answers.FirstOrDefault(answer => (answer.Group, answer.Sequence) == (request.Group, question.Sequence))
            is { Choices: { Count: > 0 } chosen }
        && (chosen.Count == 1 || !question.Single)
        && chosen.All(index => question.Choices.Any(choice => choice.Index == index));
}
