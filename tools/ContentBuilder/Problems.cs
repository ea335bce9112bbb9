namespace Skirmish.ContentBuilder;

/// <summary>An error in the content, formatted so that editors and MSBuild recognise it.</summary>
public sealed record Problem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): error: {Text}";
}

/// <summary>Collects errors without duplicates, and sorts them by file and line.</summary>
public sealed class Problems
{
    private readonly HashSet<Problem> _problems = [];

    public int Count => _problems.Count;

    public void Add(string file, int line, string text) => _problems.Add(new(file, line, text));

    public IEnumerable<Problem> InOrder() =>
        _problems.OrderBy(problem => problem.File, StringComparer.Ordinal).ThenBy(problem => problem.Line);
}
