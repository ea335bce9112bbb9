namespace Skirmish.Rules.Tests;

public class DestroyedNullCheckTests
{
    private static Task<int> CountDiagnostics(string expression) => Snippet.CountDiagnostics(new DestroyedNullCheck(), "Client", ("", $$"""
        #nullable enable
        class EngineObject { public int Id; public static implicit operator bool(EngineObject? o) => o is { Id: > 0 }; }
        class Node : EngineObject { public Node? Parent; }
        class Use<T> where T : Node { object? Try(Node? node, T? open, string? text) { return {{expression}}; } }
        """));

    [Theory]
    [InlineData("node?.Parent")]
    [InlineData("node ?? new Node()")]
    [InlineData("node ??= new Node()")]
    [InlineData("node is null")]
    [InlineData("node is not null")]
    [InlineData("open?.Id")]
    public async Task Null_checks_that_ignore_destruction_are_reported(string expression) =>
        Assert.Equal(1, await CountDiagnostics(expression));

    [Theory]
    [InlineData("node == null")]
    [InlineData("node ? node.Parent : null")]
    [InlineData("node is { Id: 3 }")]
    [InlineData("text?.Length ?? 0")]
    [InlineData("text is null")]
    public async Task Other_null_checks_are_allowed(string expression) => Assert.Equal(0, await CountDiagnostics(expression));
}
