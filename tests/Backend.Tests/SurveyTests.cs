namespace Skirmish.Backend.Tests;

public sealed class SurveyTests : IDisposable
{
    private readonly TestHost _host = new();

    [Fact]
    public void A_survey_is_sent_on_the_third_day_and_rewarded_once()
    {
        Assert.Null(_host.LogIn("pip").Account!.QuesInfo);
        Assert.Null(NextDay().Account!.QuesInfo);
        var pip = NextDay();
        var survey = pip.Account!.QuesInfo;
        Assert.Equal((3, 1), (survey.Data.Count, survey.Awards.Count));

        var answers = survey.Data
            .Select(question => new Msg.CSDTAnswer { Group = survey.Group, Sequence = question.Sequence, Choices = { 1 } }).ToList();
        Assert.NotEqual(Msg.RESULT.Success, Answer(answers[..2]).ErrCode);

        // If answers to other questions were accepted, these questions would be asked, and rewarded, again.
        Assert.NotEqual(Msg.RESULT.Success, Answer([.. answers.Select(answer => new Msg.CSDTAnswer(answer) { Group = 99 })]).ErrCode);
        Assert.Equal(survey.Awards, Answer(answers).SubmitQues.Awards);
        Assert.NotEqual(Msg.RESULT.Success, Answer(answers).ErrCode);

        Msg.CSRspBody Answer(List<Msg.CSDTAnswer> submitted) =>
            _host.Request(pip, new Msg.CSReqSubmitQues { Group = survey.Group, Answers = { submitted } });
    }

    public void Dispose() => _host.Dispose();

    private HeadlessPlayer NextDay()
    {
        _host.Server.ClockOffset += 24 * 60 * 60;
        return _host.LogIn("pip");
    }
}
