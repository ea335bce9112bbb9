namespace Skirmish.Lobby;

/// <summary>A question with answers to choose from.</summary>
public sealed class QuestionnaireData(Msg.CSDTQuesData data)
{
    public uint No => data.Sequence;
    public string Title => data.Subject;

    /// <summary>Only one answer can be selected.</summary>
    public bool IsSingle => data.Single;
    public List<(uint Index, string Text)> OptionList { get; } = [.. data.Choices.Select(choice => (choice.Index, choice.Text))];
}
