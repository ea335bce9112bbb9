namespace Skirmish.Lobby;

/// <summary>Questions that belong together, and what answering them brings.</summary>
public sealed class QuestionnaireSet
{
    internal QuestionnaireSet(Msg.CSDTQuesInfo info)
    {
        (ID, Award) = (info.Group, [.. info.Awards]);

        // Of two with one number the later one is meant.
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
