namespace Skirmish.Lobby;

/// <summary>A group of questions, and the awards for answering them.</summary>
public sealed class QuestionnaireSet
{
    internal QuestionnaireSet(Msg.CSDTQuesInfo info)
    {
        (ID, Award) = (info.Group, [.. info.Awards]);

        // If two questions have the same number, the later one is used.
        DataList =
        [
            .. info.Data.GroupBy(data => data.Sequence).OrderBy(same => same.Key).Select(same => new QuestionnaireData(same.Last())),
        ];
    }

    public uint ID { get; }
    public List<Msg.Award> Award { get; }
    public List<QuestionnaireData> DataList { get; }
    public bool IsDone { get; set; }

    public QuestionnaireData? GetDataByIdx(uint idx) => DataList.ElementAtOrDefault((int)idx);
}
