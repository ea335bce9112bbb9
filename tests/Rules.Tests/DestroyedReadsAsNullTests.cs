namespace Skirmish.Rules.Tests;

public class DestroyedReadsAsNullTests
{
    private static Task<int> Refusals(string expression) => Snippet.Refusals(new DestroyedReadsAsNull(), "Client", ("", $$"""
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
    public async Task Tests_that_miss_destruction_are_refused(string expression) => Assert.Equal(1, await Refusals(expression));

    [Theory]
    [InlineData("node == null")]
    [InlineData("node ? node.Parent : null")]
    [InlineData("node is { Id: 3 }")]
    [InlineData("text?.Length ?? 0")]
    [InlineData("text is null")]
    public async Task All_others_pass(string expression) => Assert.Equal(0, await Refusals(expression));
}
