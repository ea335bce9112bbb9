namespace Skirmish.Client;

/// <summary>A question of the survey. The number of columns depends on the length of the answers.</summary>
public sealed class UIQuestionnaireItem : Component
{
    private const int MaxColumns = 4;

    // Width of an answer without its text.
    private const float ToggleWidth = 70;

    public Label Title;
    public RowList Answers;
    public Grid AnswerGrid;
    public ToggleGroup OnlyOne;

    private readonly List<(uint Key, Toggle Toggle)> _options = [];

    /// <summary>Width of all columns together.</summary>
    public float TotalWidth = 570;

    public uint No { get; private set; }

    public bool IsAnswered => _options.Exists(static option => option.Toggle.Value);

    public void Initialize(QuestionnaireData question, int index)
    {
        No = question.No;
        Title.Text = $"{index + 1}. {question.Title}";
        Answers.Fill(question.OptionList, (UIQuestionnaireAnswer answer, (uint Index, string Text) option) =>
        {
            answer.Init(option.Text, question.IsSingle ? OnlyOne : null);
            _options.Add((option.Index, answer.Choice));
        });
        Arrange();
    }

    public List<uint> GetSelections() => [.. _options.Where(option => option.Toggle.Value).Select(option => option.Key)];

    // The longest answer determines the number of columns. Few answers use fewer columns.
    private void Arrange()
    {
        var longest = _options.Select(option => option.Toggle.SceneNode.GetAllBelow<Label>().First())
            .Select(answer => ToggleWidth + answer.PreferredWidth).DefaultIfEmpty().Max();
        var columnsPerAnswer = (int)Math.Ceiling(longest / TotalWidth * MaxColumns - 0.01f);
        var columns = Math.Max(1, MaxColumns / Math.Max(1, columnsPerAnswer));
        while (columns > 1 && columns >= 2 * _options.Count)
            columns /= 2;
        AnswerGrid.Columns = columns;
        AnswerGrid.Cell = new(TotalWidth / columns - AnswerGrid.Gap, AnswerGrid.Cell.Y);
    }
}
