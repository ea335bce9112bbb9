namespace Skirmish.Home.Tests;

public sealed class SurveyTests : IDisposable
{
    private readonly House _house = new();

    [Fact]
    public void Questions_come_together_on_the_third_day_and_are_paid_for_once()
    {
        Assert.Null(_house.Enter("pip").Account!.QuesInfo);
        Assert.Null(NextDay().Account!.QuesInfo);
        var pip = NextDay();
        var asked = pip.Account!.QuesInfo;
        Assert.Equal((3, 1), (asked.Data.Count, asked.Awards.Count));

        var answers = asked.Data.Select(question => new Msg.CSDTAnswer { Group = asked.Group, Sequence = question.Sequence, Choices = { 1 } }).ToList();
        Assert.NotEqual(Msg.RESULT.Success, Answer(answers[..2]).ErrCode);

        // What is noted as an answer to other questions would leave these to be asked, and paid for, once more.
        Assert.NotEqual(Msg.RESULT.Success, Answer([.. answers.Select(answer => new Msg.CSDTAnswer(answer) { Group = 99 })]).ErrCode);
        Assert.Equal(asked.Awards, Answer(answers).SubmitQues.Awards);
        Assert.NotEqual(Msg.RESULT.Success, Answer(answers).ErrCode);

        Msg.CSRspBody Answer(List<Msg.CSDTAnswer> said) =>
            _house.Ask(pip, new Msg.CSReqSubmitQues { Group = asked.Group, Answers = { said } });
    }

    public void Dispose() => _house.Dispose();

    private LightPlayer NextDay()
    {
        _house.Home.ClockOffset += 24 * 60 * 60;
        return _house.Enter("pip");
    }
}
