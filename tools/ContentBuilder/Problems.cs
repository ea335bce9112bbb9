namespace Skirmish.ContentBuilder;

/// <summary>A mistake in the content, in the form that editors and the build understand.</summary>
public sealed record Problem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): error: {Text}";
}

/// <summary>Every mistake found, each once, in the order of the files.</summary>
public sealed class Problems
{
    private readonly HashSet<Problem> _found = [];

    public int Count => _found.Count;

    public void Add(string file, int line, string text) => _found.Add(new(file, line, text));

    public IEnumerable<Problem> InOrder() =>
        _found.OrderBy(problem => problem.File, StringComparer.Ordinal).ThenBy(problem => problem.Line);
}
